using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using costume_meta;
using item_meta;
using money_meta;
using reward_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Costumes;

/// <summary>An entry in the lists of costumes: a single costume, or several costumes that are sold together.</summary>
/// <param name="Costumes">The costumes; the first one represents all.</param>
/// <param name="Count">How many of the costume the player has.</param>
/// <param name="Copy">A number that distinguishes equal costumes which are listed separately.</param>
/// <param name="Product">The shop product; null outside of the shop.</param>
public sealed record CostumeData(IReadOnlyList<costume_data> Costumes, int Count = 1, int Copy = 0, storeproduct_data? Product = null)
{
    public costume_data First => Costumes[0];

    public string Name => Product?.Name ?? First.Meta_name;

    public item_data? Item => MetaTable.Instance.Get<item_data>(CostumeLookups.GetCostumeItemMetaId(First));

    public Texture? Picture =>
        First.Costume_icon_path is { Length: > 0 } path ? ItemManager.GetIconTexture(path + ItemManager.GetIconEnding(Item)) : null;

    public ItemGrade_e Grade => Item?.Grade ?? ItemGrade_e.Normal;

    /// <summary>Whether the player owns at least one of the costumes.</summary>
    public bool IsPurchased => Costumes.Any(row => InventoryManager.Instance.GetCostumeCount(row.Meta_id) > 0);

    /// <summary>Whether the player owns all of the costumes.</summary>
    public bool IsComplete => Costumes.All(row => InventoryManager.Instance.GetCostumeCount(row.Meta_id) > 0);

    /// <summary>Whether the product contains more than this costume.</summary>
    public bool IsPackage { get; init; }

    public money_type_e MoneyType => Product?.Price1_type ?? First.Money_type;

    /// <summary>The price; 0 if the player owns at least one of the costumes.</summary>
    public int Price => IsPurchased ? 0 : Product?.Price1_value ?? First.Money_value;

    /// <summary>Returns the products of the costume shop.</summary>
    public static IEnumerable<CostumeData> Products()
    {
        Store store = DataManager.Instance.Access<Store>();
        foreach (storeproduct_data product in MetaTable.Instance.All<storeproduct_data>())
        {
            if (MetaTable.Instance.Get<store_data>(product.Store_meta_id)?.Type != store_category_e.costume
                || !store.GetProductByMetaId(product.Meta_id).IsValid) continue;
            List<reward_type_value> entries = MetaTable.Instance.Get<reward_data>(product.Reward_meta_id)?.Reward_type_value_list ?? [];
            List<costume_data> pieces =
            [
                .. entries.Where(entry => entry.Type == RewardType_e.costume_meta_id).Select(entry => MetaTable.Instance.Get<costume_data>(entry.Value))
                    .OfType<costume_data>(),
            ];
            if (pieces.Count > 0) yield return new(pieces, Product: product) { IsPackage = entries.Count > 1 };
        }
    }

    /// <summary>Returns whether a costume fits a character. A character id of 0 in the table means all characters.</summary>
    public static bool IsFor(int nCharacterMetaId, int nCharacter) => nCharacterMetaId == 0 || nCharacterMetaId == nCharacter;

    // Compares only the identity, so that lists keep their selection when they are refilled.
    public bool Equals(CostumeData? other) =>
        other is not null && (First.Meta_id, Copy, Product?.Meta_id) == (other.First.Meta_id, other.Copy, other.Product?.Meta_id);

    public override int GetHashCode() => HashCode.Combine(First.Meta_id, Copy, Product?.Meta_id);
}
