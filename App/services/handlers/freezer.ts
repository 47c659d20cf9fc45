/** The containers of stored milk. */
import { HomeActions } from '#/state/home'

import { endpoints } from '../server/endpoints'
import { receiveMilk } from '../sync/receivedEntries'

import { checkDeletion } from './deletions'
import { type HandlerTable, namesARecord, request } from './handler'
import { listFilter } from './listFilter'

export const freezerHandlers = {
  CREATE_BOTTLE_API: request(endpoints.createBottleApi, (action) => action.createBottleData, {
    accepts: namesARecord,
    success: (reply, action) => HomeActions.createBottleApiSuccess(action.createBottleData, reply),
    failure: () => HomeActions.createBottleApiFailure(),
  }),

  GET_FREEZER_INVENTORY_API: request(endpoints.getFreezerInventoryApi, listFilter, {
    receive: receiveMilk,
    success: (page) => HomeActions.getFreezerInventoryApiSuccess(page),
    failure: () => HomeActions.getFreezerInventoryApiFailure(),
  }),

  DELETE_FREEZER_INVENTORY_API: request(endpoints.deleteFreezerInventoryApi, ({ id }) => id, {
    // The request's `id` is "/inventoryId/" and the container's id.
    check: (reply, { id }) => checkDeletion('container', id.slice(id.lastIndexOf('/') + 1), reply),
    accepts: namesARecord,
    success: (reply) => HomeActions.deleteFreezerInventoryApiSuccess(reply),
    failure: (said) => HomeActions.deleteFreezerInventoryApiFailure(said),
  }),
} satisfies HandlerTable
