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

/// <summary>
/// A product of the loaded shop list with its table row. All cells and windows take the name, the price and other values from here, so that they show the same.
/// </summary>
public readonly record struct ProductView(Store.Product Product, storeproduct_data Row)
{
    const string PACKAGES = "bundle/ui/texture/shop/package/";

    /// <summary>The first item in the product; null if it contains none.</summary>
    public item_data? FirstItem => MetaTable.Instance.Get<item_data>(FirstItemId);

    /// <summary>Id of the first item in the product's reward. For products without a reward, the item in the product's own row.</summary>
    public int FirstItemId =>
        MetaTable.Instance.Get<reward_data>(Row.Reward_meta_id)?.Reward_type_value_list is not [{ } first, ..] ? Row.Item_meta_id : first.Type switch
    {
        RewardType_e.item_meta_id => first.Value,
        RewardType_e.rewardgroup_meta_id => FirstOf(first.Value)?.Item_meta_id ?? Row.Item_meta_id,
        _ => Row.Item_meta_id,
    };

    /// <summary>How many units a purchase gives. For a reward group, the number of its first item.</summary>
    public int ItemCount =>
        MetaTable.Instance.Get<reward_data>(Row.Reward_meta_id)?.Reward_type_value_list is [{ Type: RewardType_e.rewardgroup_meta_id } group, ..]
            ? FirstOf(group.Value)?.Item_count ?? 1 : Row.Item_count_min;

    /// <summary>The product's own name, or that of its first item.</summary>
    public string Name => Row.Name is { Length: > 0 } own ? own : FirstItem?.ItemName.Replace("%n", " ") ?? "";

    /// <summary>The product's own description, or that of its first item. If the first item is equipment, its combat power instead.</summary>
    public string Description => Row.Description is { Length: > 0 } own ? own
        : FirstItem is { Item_type: ItemType_e.EquipNormal } gear ? ItemTexts.PowerOf(gear) : FirstItem?.Description ?? "";

    public ItemGrade_e Grade => FirstItem?.Grade ?? ItemGrade_e.Normal;

    /// <summary>Whether the product is paid with real money through the app store.</summary>
    public bool IsInApp => Product.storePrice is not null || Row.Price1_type == money_type_e.real_money;

    /// <summary>Whether the product is a gacha draw that is free now.</summary>
    public bool IsFree => StoreManager.Instance.GetFreeGachaInfo(Row.Meta_id) is { } info && info.Free_buy_time <= TimeManager.ServerTicks;

    /// <summary>Whether the price is lower than the normal price in the tables.</summary>
    public bool IsDiscounted =>
        Product.storePrice is { } price ? price.strPrice == "" && Store.SetStorePrice(Row.Inapp_price)?.price > price.price : Product.Price < Row.Price1_value;

    /// <summary>The price in real money. Formatted by the app store if the app store has sent the price.</summary>
    public string InAppText => Product.storePrice is not { } price ? "" : price.strPrice is { Length: > 0 } text ? text
        : $"{Store.SetStorePrice(Row.Inapp_price)?.currency} {price.price.ToString(OperatingSystem.IsIOS() ? "n2" : "n0")}";

    /// <summary>How much the player has of the currency or item that the product costs.</summary>
    public long Held =>
        Row.Price1_type == money_type_e.item ? ItemManager.GetItemTotalCount(Row.Price_item_meta_id) : GameDataFunc.GetMoneyValue(Row.Price1_type);

    /// <summary>Returns a product by its instance id; null if the loaded list doesn't contain it.</summary>
    public static ProductView? Of(int nProductId) =>
        DataManager.Instance.Access<Store>().GetProduct(nProductId) is { IsValid: true } product
            && MetaTable.Instance.Get<storeproduct_data>(product.MetaId) is { } row
            ? new(product, row) : null;

    /// <summary>Returns the product's image. Packages have an image of their own; other products use the image of their first item.</summary>
    /// <param name="suffix">Selects an image of another width: "_short" or "_banner"; empty for the normal one.</param>
    public Texture? Picture(string suffix) =>
        Row.Banner && StoreUI.TabOf(StoreManager.CategoryOf(Row.Meta_id)) == StoreUI.eTAB.PACKAGE ? PackagePicture(Row.Img_path + suffix)
            : ItemManager.GetIconTexture(Row.Img_path is { Length: > 0 } own ? own : ItemManager.GetIconPath(FirstItem, 0));

    public static Texture? PackagePicture(string name) => Assets.RuntimeObjectManager.Instance?.Load<Texture>(PACKAGES + name);

    static Drawn? FirstOf(int group) => MetaTable.Instance.Get<rewardgroup_data>(group)?.Rewardgroup_list is [{ } match, ..]
        ? MetaTable.Instance.Get<rewarditem_meta.rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items?.FirstOrDefault() : null;
}
