using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using money_meta;
using reward_meta;
using rewardgroup_meta;
using Drawn = rewarditem_meta.RewardItem;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>What a product on show is and costs. Cells, boxes and popups all read it, so that they agree.</summary>
public readonly record struct ProductView(Store.Product Product, storeproduct_data Row)
{
    const string PACKAGES = "bundle/ui/texture/shop/package/";

    /// <summary>The first thing that it brings; null for what is no thing.</summary>
    public item_data? Thing => MetaTable.Instance.Get<item_data>(ThingId);

    /// <summary>What lies in it decides where the product itself names nothing.</summary>
    public int ThingId =>
        MetaTable.Instance.Get<reward_data>(Row.Reward_meta_id)?.Reward_type_value_list is not [{ } first, ..] ? Row.Item_meta_id : first.Type switch
    {
        RewardType_e.item_meta_id => first.Value,
        RewardType_e.rewardgroup_meta_id => FirstOf(first.Value)?.Item_meta_id ?? Row.Item_meta_id,
        _ => Row.Item_meta_id,
    };

    /// <summary>How many of the thing one of the product is.</summary>
    public int ThingCount =>
        MetaTable.Instance.Get<reward_data>(
            Row.Reward_meta_id)?.Reward_type_value_list is [{ Type: RewardType_e.item_meta_id or RewardType_e.rewardgroup_meta_id } first, ..]
        ? first.Type == RewardType_e.item_meta_id ? first.Count : FirstOf(first.Value)?.Item_count ?? 1 : Row.Item_count_min;

    /// <summary>What has no name of its own is called like the thing in it.</summary>
    public string Name => Row.Name is { Length: > 0 } own ? own : Thing?.ItemName.Replace("%n", " ") ?? "";

    /// <summary>Gear without words of its own says what it would change.</summary>
    public string Description =>
        Row.Description is { Length: > 0 } own ? own : Thing is { Item_type: ItemType_e.EquipNormal } gear ? ItemTexts.PowerOf(gear) : "";

    public ItemGrade_e Grade => Thing?.Grade ?? ItemGrade_e.Normal;

    /// <summary>Has to be paid through the platform, in the player's own money.</summary>
    public bool IsInApp => Product.storePrice is not null || Row.Price1_type == money_type_e.real_money;

    /// <summary>A draw that costs nothing now.</summary>
    public bool IsFree => StoreManager.Instance.GetFreeGachaInfo(Row.Meta_id) is { } info && info.Free_buy_time <= TimeManager.ServerTicks;

    /// <summary>Less than the tables say.</summary>
    public bool IsDiscounted =>
        Product.storePrice is { } price ? price.strPrice == "" && Store.SetStorePrice(Row.Inapp_price)?.price > price.price : Product.Price < Row.Price1_value;

    /// <summary>The price in the player's own money, as the platform writes it.</summary>
    public string InAppText => Product.storePrice is not { } price ? "" : price.strPrice is { Length: > 0 } text ? text
        : $"{Store.SetStorePrice(Row.Inapp_price)?.currency} {price.price.ToString(OperatingSystem.IsIOS() ? "n2" : "n0")}";

    /// <summary>What the player holds of what it costs.</summary>
    public long Held =>
        Row.Price1_type == money_type_e.item ? ItemManager.GetItemTotalCount(Row.Price_item_meta_id) : GameDataFunc.GetMoneyValue(Row.Price1_type);

    /// <summary>A product on show by its number; null when there is none.</summary>
    public static ProductView? Of(int nProductId) =>
        DataManager.Instance.Access<Store>().GetProduct(nProductId) is { IsValid: true } product
            && MetaTable.Instance.Get<storeproduct_data>(product.MetaId) is { } row
            ? new(product, row) : null;

    /// <summary>Packages have pictures of their own, of several widths; everything else looks like the thing.</summary>
    /// <param name="suffix">"_short" and "_banner" are other widths of the same picture.</param>
    public Texture? Picture(string suffix) =>
        Row.Banner ? PackagePicture(Row.Img_path + suffix)
            : ItemManager.GetIconTexture(Row.Img_path is { Length: > 0 } own ? own : ItemManager.GetIconPath(Thing, 0));

    public static Texture? PackagePicture(string name) => Assets.RuntimeObjectManager.Instance?.Load<Texture>(PACKAGES + name);

    static Drawn? FirstOf(int group) => MetaTable.Instance.Get<rewardgroup_data>(group)?.Rewardgroup_list is [{ } match, ..]
        ? MetaTable.Instance.Get<rewarditem_meta.rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items?.FirstOrDefault() : null;
}
