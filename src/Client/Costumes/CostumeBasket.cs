using Ardo.Items;
using Ardo.Data;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>
/// The costumes that the player tries on in the shop. Each slot holds one costume. A new costume replaces all costumes that conflict with it.
/// </summary>
public sealed class CostumeBasket
{
    readonly Dictionary<int, CostumeData> m_dicData = [];

    /// <summary>Id of the character on which the costumes are shown; 0 for the player's own.</summary>
    int m_nCharacter;

    public IEnumerable<CostumeData> All => m_dicData.Values.Distinct();

    /// <summary>The costumes that the player doesn't own yet.</summary>
    public IEnumerable<CostumeData> ToBuy => All.Where(data => !data.IsPurchased);

    public int Price => All.Sum(data => data.Price);

    /// <summary>The costume id in each slot, as the character model needs it.</summary>
    public Dictionary<int, int> Pieces => m_dicData.ToDictionary(entry => entry.Key, entry => PieceAt(entry.Value, entry.Key).Meta_id);

    public bool Holds(CostumeData data) => m_dicData.ContainsValue(data);

    public CostumeData? At(int slot) => m_dicData.GetValueOrDefault(slot);

    /// <summary>Empties the basket and sets its character.</summary>
    public void Clear(int character)
    {
        m_nCharacter = character;
        m_dicData.Clear();
    }

    /// <summary>Returns the costumes that must be removed if the given costume is added.</summary>
    public IEnumerable<CostumeData> ReplacedBy(CostumeData data) =>
        data.Costumes.SelectMany(piece => InventoryManager.MakeReleaseCostumeIndexList(piece, Pieces))
            .Select(At).OfType<CostumeData>().Where(other => other != data).Distinct();

    /// <summary>Adds a costume, or removes it if it is in the basket.</summary>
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
