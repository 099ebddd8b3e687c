using Ardo.Items;
using Ardo.Data;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>What the player tries on in a shop: a place of the body takes one piece, and what is in its way goes out.</summary>
public sealed class CostumeBasket
{
    readonly Dictionary<int, CostumeData> m_dicData = [];

    /// <summary>Who tries them on; 0 for the player's own character.</summary>
    int m_nCharacter;

    public IEnumerable<CostumeData> All => m_dicData.Values.Distinct();

    /// <summary>What has to be paid: the pieces that the player doesn't have.</summary>
    public IEnumerable<CostumeData> ToBuy => All.Where(data => !data.IsPurchased);

    public int Price => All.Sum(data => data.Price);

    /// <summary>The pieces by their places, as a figure wears them.</summary>
    public Dictionary<int, int> Pieces => m_dicData.ToDictionary(entry => entry.Key, entry => PieceAt(entry.Value, entry.Key).Meta_id);

    public bool Holds(CostumeData data) => m_dicData.ContainsValue(data);

    public CostumeData? At(int slot) => m_dicData.GetValueOrDefault(slot);

    /// <summary>Empty, for this character.</summary>
    public void Clear(int character)
    {
        m_nCharacter = character;
        m_dicData.Clear();
    }

    /// <summary>The products that leave the basket when this one is put in.</summary>
    public IEnumerable<CostumeData> ReplacedBy(CostumeData data) =>
        data.Costumes.SelectMany(piece => InventoryManager.MakeReleaseCostumeIndexList(piece, Pieces))
            .Select(At).OfType<CostumeData>().Where(other => other != data).Distinct();

    /// <summary>Puts it in; what lies there already is taken out.</summary>
    public void Toggle(CostumeData data)
    {
        bool held = Holds(data);
        Remove(data);
        if (held) return;
        foreach (CostumeData other in ReplacedBy(data).ToArray()) Remove(other);
        foreach (costume_data piece in data.Costumes) m_dicData[SlotOf(piece)] = data;
    }

    public void Remove(CostumeData data)
    {
        foreach (int slot in m_dicData.Where(entry => entry.Value == data).Select(entry => entry.Key).ToArray()) m_dicData.Remove(slot);
    }

    int SlotOf(costume_data piece) => (int)CostumeLookups.GetCostumeTypeFromCostumeMeta(piece, m_nCharacter);

    costume_data PieceAt(CostumeData data, int slot) => data.Costumes.First(piece => SlotOf(piece) == slot);
}
