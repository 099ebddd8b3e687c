using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>A character as it is kept between two visits. What a feature keeps of it stands in a section of that feature's own.</summary>
public sealed class Character : SavedEntity
{
    readonly Dictionary<Type, RollbackBase> m_passing = [];
    ItemList? m_items;

    /// <summary>Whose character it is; null until it is added to the store.</summary>
    [JsonIgnore]
    public Account? Account { get; internal set; }

    public string Name { get; set => Set(ref field, value); } = "";

    /// <summary>The row of the character table: class and sex.</summary>
    public int MetaId { get; set => Set(ref field, value); }

    public short HairColor { get; set => Set(ref field, value); }
    public short EyeColor { get; set => Set(ref field, value); }
    public short SkinColor { get; set => Set(ref field, value); }
    public List<int> DefaultEquips { get => Lend(field); set => Set(ref field, value); } = [];

    public int Level { get; set => Set(ref field, value); } = 1;
    public long Exp { get; set => Set(ref field, value); }
    public long Gold { get; set => Set(ref field, value); }
    public int Diamond { get; set => Set(ref field, value); }
    public int Hp { get; set => Set(ref field, value); }
    public int Energy { get; set => Set(ref field, value); }

    [JsonIgnore]
    public ItemList Items => m_items ??= new(this, Store?.ItemsOf(Id) ?? []);

    /// <summary>How many items its bag holds.</summary>
    public int BagSize { get; set => Set(ref field, value); } = Avatar.InventorySize;

    /// <summary>Worn items: slot to item id.</summary>
    public Dictionary<int, long> Equips { get => Lend(field); set => Set(ref field, value); } = [];

    /// <summary>The draught that the character drinks by itself; 0 for none.</summary>
    public int AutoPotion { get; set => Set(ref field, value); }

    /// <summary>The pet that goes along; 0 for the first one that it has.</summary>
    public long PetId { get; set => Set(ref field, value); }

    public List<Skill> Skills { get => Lend(field); set => Set(ref field, value); } = [];

    public List<int> DoneQuests { get => Lend(field); set => Set(ref field, value); } = [];

    /// <summary>How far the present quest is.</summary>
    public int QuestCount { get; set => Set(ref field, value); }

    /// <summary>Where the character stands; 0 for a new one.</summary>
    public int ZoneId { get; set => Set(ref field, value); }
    public double X { get; set => Set(ref field, value); }
    public double Y { get; set => Set(ref field, value); }
    public double Z { get; set => Set(ref field, value); }
    public double Angle { get; set => Set(ref field, value); }

    /// <summary>The warp point at which it comes back after a fall; 0 for the start of the zone.</summary>
    public int SavedWarpPoint { get; set => Set(ref field, value); }

    [PastDate]
    public DateTime? LogoutDate { get; set => Set(ref field, value); }

    /// <summary>When its deletion was asked for, in the ticks of the protocol; 0 for none.</summary>
    public long DeleteRequestDate { get; set => Set(ref field, value); }

    /// <summary>
    /// What a feature keeps of it beside that, until the realm ends: a plain class that begins as a new one. Lines break and bodies come and go
    /// with each zone; what is kept here stays. It goes back with a step that fails, if its lists and maps are a <see cref="RollbackList{T}"/> and the like.
    /// </summary>
    public T Transient<T>() where T : class, new()
    {
        if (!m_passing.TryGetValue(typeof(T), out RollbackBase? part))
        {
            m_passing[typeof(T)] = part = new RollbackObject<T>();
            Store?.KeepInMemory(this);
        }
        return ((RollbackObject<T>)part).Value;
    }

    /// <summary>Keeps where it stands; a place that is none changes nothing.</summary>
    public void MoveTo(int zone, Position position)
    {
        if (position.IsFinite)
            (ZoneId, X, Y, Z, Angle) = (zone, position.X, position.Y, position.Z, position.Angle);
    }

    internal override void Attach(AccountStore store, byte[]? saved, bool isWhole = true)
    {
        base.Attach(store, saved, isWhole);
        if (saved is null)
            m_items?.ChangeAll();
    }
}
