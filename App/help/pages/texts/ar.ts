/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const ar: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>هذه صفحة مؤقتة.</strong> وهي ليست سياسة خصوصية، ولا تتضمن أي شروط.</p>
    <h1>الخصوصية وملفات تعريف الارتباط وشروط الاستخدام</h1>
    <p>سيظهر هنا نص الشركة المصنّعة قبل إصدار التطبيق.</p>
    <p><a href="{{link}}">فتح صفحة الخصوصية لدى الشركة المصنّعة</a></p>`,

  imprint: `
    <p class="placeholder"><strong>هذه صفحة مؤقتة.</strong> وهي ليست إشعارًا قانونيًا.</p>
    <h1>ناشر هذا التطبيق</h1>
    <p>ستظهر هنا بيانات الشركة المصنّعة قبل إصدار التطبيق.</p>`,
}
