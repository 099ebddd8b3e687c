using storeproduct_meta;
using store_meta;

namespace Ardo.Commerce;

public sealed partial class Store
{
    /// <summary>Something for sale.</summary>
    public readonly record struct Product(
        int InstantId, int MetaId, int Count, int Limit, int Price, StorePrice? storePrice, Mark_e Mark, int Order)
    {
        public bool IsValid => InstantId > 0;
    }

    /// <summary>What a product costs in the platform's shop.</summary>
    public sealed class StorePrice
    {
        public string store = "";
        public double price;

        /// <summary>The platform's name for the payment.</summary>
        public string pid = "";
        public string currency = "";

        /// <summary>The price as the platform writes it.</summary>
        public string strPrice = "";
    }

    /// <summary>The prices of a product, one a platform.</summary>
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

    /// <summary>A fund that pays as the character grows.</summary>
    public sealed class GrowthProduct(int nMetaId, store_category_e eCategory)
    {
        public int MetaId => nMetaId;

        public store_category_e Category => eCategory;

        public bool Buy { get; set; }

        public List<GrowthProductInfo> list { get; } = [];
    }

    /// <summary>What a fund pays at one level.</summary>
    public sealed class GrowthProductInfo(int nMetaId, int nLevel)
    {
        public int MetaId => nMetaId;

        public int Level => nLevel;

        public bool Received { get; set; }

        public bool Receivable { get; set; }
    }

    /// <summary>A pass: what it pays, and from when to when. The times are the player's own.</summary>
    public sealed record PeriodItem(int ProductMetaId, int RewardId, DateTime StartDate, DateTime EndDate, DateTime ReceivableDate);
}
