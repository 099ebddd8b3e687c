using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>An item of a character, with all its individual properties.</summary>
public sealed class Item
{
    Item? m_before;

    public long Id { get; set; }
    public int MetaId { get; set => Set(ref field, value); }
    public int Count { get; set => Set(ref field, value); } = 1;

    /// <summary>The reinforcement level of equipment, or the level of a vehicle or pet.</summary>
    public int ReinforceLevel { get; set => Set(ref field, value); }

    public int Exp { get; set => Set(ref field, value); }

    /// <summary>The grade that a vehicle or pet has reached; 0 for the grade of its table row.</summary>
    public ItemGrade_e Grade { get; set => Set(ref field, value); }

    public int Transcend { get; set => Set(ref field, value); }

    /// <summary>The row of the awakening set; 0 for an item that isn't awakened.</summary>
    public int Awaken { get; set => Set(ref field, value); }

    /// <summary>The id of the socket item in this item, or of the item that contains this socket item; 0 for none.</summary>
    public long LinkId { get; set => Set(ref field, value); }

    /// <summary>The id of the character who crafted the item; 0 for none.</summary>
    public long MakerId { get; set => Set(ref field, value); }

    /// <summary>Pieces collected for a vehicle's next grade.</summary>
    public int PieceCount { get; set => Set(ref field, value); }

    public bool IsLocked { get; set => Set(ref field, value); }

    /// <summary>How often the item has been traded.</summary>
    public sbyte TradeCount { get; set => Set(ref field, value); }

    /// <summary>Whether the treasure hunt of a treasure map has started.</summary>
    public bool IsActivated { get; set => Set(ref field, value); }

    /// <summary>The name that the owner has given to the item.</summary>
    public string SubName { get; set => Set(ref field, value); } = "";

    public sbyte LetterStyle { get; set => Set(ref field, value); }

    /// <summary>The id of the guild to which the item belongs; 0 for none.</summary>
    public long GuildId { get; set => Set(ref field, value); }

    /// <summary>The exploration that a pet is on; 0 for none.</summary>
    public int ExploreId { get; set => Set(ref field, value); }

    /// <summary>Expiry date in ticks; 0 for never.</summary>
    public long ExpireDate { get; set => Set(ref field, value); }

    /// <summary>The item's additional stat bonuses. To change them, assign a new list: a change within the list wouldn't be saved.</summary>
    public IReadOnlyList<ItemOption> Options { get; set => Set(ref field, value); } = [];

    /// <summary>
    /// New options that the player has yet to accept or reject. To change them, assign a new list: a change within the list wouldn't be saved.
    /// </summary>
    public IReadOnlyList<ItemOption> WorkingOptions { get; set => Set(ref field, value); } = [];

    /// <summary>The inventory that contains the item; null for an item elsewhere, such as in mail.</summary>
    [JsonIgnore]
    internal ItemList? Bag { get; set; }

    /// <summary>Returns a copy with another id and count that belongs to no inventory.</summary>
    public Item Copy(long id, int count)
    {
        Item copy = new();
        SavedJson.Copy(this, copy);
        (copy.Id, copy.Count) = (id, count);
        return copy;
    }

    /// <summary>Saves the current state for a rollback, once per transaction.</summary>
    internal void Remember() => m_before ??= (Item)MemberwiseClone();

    internal void Settle() => m_before = null;

    internal void Undo()
    {
        if (m_before is { } before)
            SavedJson.Copy(before, this);
        m_before = null;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        if (m_before is null)
            Bag?.Change(this);
        field = value;
    }
}
