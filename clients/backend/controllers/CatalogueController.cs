/*
 * Lists the catalogues and their types, and redeems an entry by type and id. The filters and the
 * redeem values travel in the query, and the callback forms run the Async ones through Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class CatalogueController
    {
        /// <summary>
        /// Hands over showInactive even when it is false; catalogueType may be null.
        /// </summary>
        public static Task<QvNetResponse<List<Catalogue>>> ListsAsync(bool showInactive, int? catalogueType) =>
            Call.Get<List<Catalogue>>("/Catalogue".With(("showInactive", showInactive), ("catalogueType", catalogueType)));
        public static void Lists(bool showInactive, int? catalogueType, RequestCompleteDelegate<List<Catalogue>> completion) =>
            ListsAsync(showInactive, catalogueType).Then(completion);

        /// <summary>
        /// A POST without a body: what to redeem stands wholly in the query.
        /// </summary>
        public static Task<QvNetResponse<int>> RedeemAsync(RedeemType type, int id) => Call.Post<int>("/Catalogue/Redeem".With(("type", type), ("id", id)));
        public static void Redeem(RedeemType type, int id, RequestCompleteDelegate<int> completion) => RedeemAsync(type, id).Then(completion);

        public static Task<QvNetResponse<List<CatalogueType>>> ListTypesAsync() => Call.Get<List<CatalogueType>>("/Catalogue/catalogueTypes");
        public static void ListTypes(RequestCompleteDelegate<List<CatalogueType>> completion) => ListTypesAsync().Then(completion);
    }
}
