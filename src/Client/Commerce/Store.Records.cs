using storeproduct_meta;
using store_meta;

namespace Ardo.Commerce;

public sealed partial class Store
{
    /// <summary>A product in the loaded shop list.</summary>
    public readonly record struct Product(
        int InstantId, int MetaId, int Count, int Limit, int Price, StorePrice? storePrice, Mark_e Mark, int Order)
    {
        public bool IsValid => InstantId > 0;
    }

    /// <summary>The price of a product in an app store.</summary>
    public sealed class StorePrice
    {
        public string store = "";
        public double price;

        /// <summary>The app store's id of the product.</summary>
        public string pid = "";
        public string currency = "";

        /// <summary>The price as formatted by the app store; empty until the app store has answered.</summary>
        public string strPrice = "";
    }

    /// <summary>The prices of a product in the different app stores.</summary>
    public sealed class InAppPrice
    {
        public List<StorePrice> inapp_price = [];
    }

    /// <summary>A banner in the shop.</summary>
    public sealed class EventPage
    {
        public int index;
        public string name = "";
        public int name_localkey;
        public bool show_event;
        public string start_date = "";
        public string end_date = "";
        public string image = "";
        public string link = "";
        public string memo = "";
    }

    public sealed class EventPages
    {
        public List<EventPage> list = [];
    }

    /// <summary>A growth fund, which pays at certain character levels.</summary>
    public sealed class GrowthProduct(int nMetaId, store_category_e eCategory)
    {
        public int MetaId => nMetaId;

        public store_category_e Category => eCategory;

        public bool Buy { get; set; }

        public List<GrowthProductInfo> list { get; } = [];
    }

    /// <summary>The payment of a growth fund at one level.</summary>
    public sealed class GrowthProductInfo(int nMetaId, int nLevel)
    {
        public int MetaId => nMetaId;

        public int Level => nLevel;

        public bool Received { get; set; }

        public bool Receivable { get; set; }
    }

    /// <summary>A pass with its period and the time of its next payment, all in local time.</summary>
    public sealed record PeriodItem(int ProductMetaId, int RewardId, DateTime StartDate, DateTime EndDate, DateTime ReceivableDate);
}
