/** Either the service ticket, or the reason why there is none. */
export interface CasTicketReply {
  ST?: string
  status?: { message?: string }
}

export interface ForgotPasswordReply {
  status?: { passwordForgotten?: boolean; message?: string }
}
