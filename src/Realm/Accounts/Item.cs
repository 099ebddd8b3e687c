using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>An item that somebody owns, with all that it has become.</summary>
public sealed class Item
{
    Item? m_before;

    public long Id { get; set; }
    public int MetaId { get; set => Set(ref field, value); }
    public int Count { get; set => Set(ref field, value); } = 1;

    /// <summary>The level of equipment that was reinforced, and that of mounts and pets.</summary>
    public int ReinforceLevel { get; set => Set(ref field, value); }

    public int Exp { get; set => Set(ref field, value); }

    /// <summary>The grade to which a mount or pet has grown; 0 for that of its row.</summary>
    public ItemGrade_e Grade { get; set => Set(ref field, value); }

    public int Transcend { get; set => Set(ref field, value); }

    /// <summary>The row of the set into which it was awakened; 0 for none.</summary>
    public int Awaken { get; set => Set(ref field, value); }

    /// <summary>The item fitted into this one, or the one that this is fitted into; 0 for none.</summary>
    public long LinkId { get; set => Set(ref field, value); }

    /// <summary>Who made it; 0 for nobody.</summary>
    public long MakerId { get; set => Set(ref field, value); }

    /// <summary>Pieces gathered for the next grade of a mount.</summary>
    public int PieceCount { get; set => Set(ref field, value); }

    public bool IsLocked { get; set => Set(ref field, value); }

    /// <summary>How often it was traded.</summary>
    public sbyte TradeCount { get; set => Set(ref field, value); }

    /// <summary>Whether the search to which a map belongs is on.</summary>
    public bool IsActivated { get; set => Set(ref field, value); }

    /// <summary>The name that its owner gave it.</summary>
    public string SubName { get; set => Set(ref field, value); } = "";

    public sbyte LetterStyle { get; set => Set(ref field, value); }

    /// <summary>The guild to which it belongs; 0 for none.</summary>
    public long GuildId { get; set => Set(ref field, value); }

    /// <summary>The journey on which a pet is; 0 for none.</summary>
    public int ExploreId { get; set => Set(ref field, value); }

    /// <summary>When it is gone, in the ticks of the protocol; 0 for never.</summary>
    public long ExpireDate { get; set => Set(ref field, value); }

    /// <summary>Replaced as a whole, never changed.</summary>
    public IReadOnlyList<ItemOption> Options { get; set => Set(ref field, value); } = [];

    /// <summary>Options that wait for the player's choice; replaced as a whole.</summary>
    public IReadOnlyList<ItemOption> WorkingOptions { get; set => Set(ref field, value); } = [];

    /// <summary>Where it lies; null for an item that is in no bag, such as one in a letter.</summary>
    [JsonIgnore]
    internal ItemList? Bag { get; set; }

    /// <summary>A like item of its own, in no bag.</summary>
    public Item Copy(long id, int count)
    {
        Item copy = new();
        SavedJson.Copy(this, copy);
        (copy.Id, copy.Count) = (id, count);
        return copy;
    }

    /// <summary>Keeps what it is like now, until the end of the step.</summary>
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
