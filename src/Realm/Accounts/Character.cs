using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>The saved data of a character. Features save their own data about it in separate sections.</summary>
public sealed class Character : SavedEntity
{
    readonly Dictionary<Type, RollbackBase> m_passing = [];
    ItemList? m_items;

    /// <summary>The account of the character; null until it is added to the store.</summary>
    [JsonIgnore]
    public Account? Account { get; internal set; }

    public string Name { get; set => Set(ref field, value); } = "";

    /// <summary>The id in the character table, which defines class and sex.</summary>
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

    /// <summary>The inventory's size in items.</summary>
    public int BagSize { get; set => Set(ref field, value); } = Avatar.InventorySize;

    /// <summary>Equipped items: item ids by slot.</summary>
    public Dictionary<int, long> Equips { get => Lend(field); set => Set(ref field, value); } = [];

    /// <summary>The item id of the potion that is used automatically; 0 for none.</summary>
    public int AutoPotion { get; set => Set(ref field, value); }

    /// <summary>The item id of the active pet; 0 for the first one.</summary>
    public long PetId { get; set => Set(ref field, value); }

    public List<Skill> Skills { get => Lend(field); set => Set(ref field, value); } = [];

    public List<int> DoneQuests { get => Lend(field); set => Set(ref field, value); } = [];

    /// <summary>Progress of the current quest.</summary>
    public int QuestCount { get; set => Set(ref field, value); }

    /// <summary>The character's zone; 0 for a new character.</summary>
    public int ZoneId { get; set => Set(ref field, value); }
    public double X { get; set => Set(ref field, value); }
    public double Y { get; set => Set(ref field, value); }
    public double Z { get; set => Set(ref field, value); }
    public double Angle { get; set => Set(ref field, value); }

    /// <summary>The respawn point from data of older versions, which saved only one; 0 for none. <see cref="RespawnState"/> has one for each zone.</summary>
    public int SavedWarpPoint { get; set => Set(ref field, value); }

    [PastDate]
    public DateTime? LogoutDate { get; set => Set(ref field, value); }

    /// <summary>When the character's deletion was requested, in ticks; 0 for never.</summary>
    [PastDate]
    public long DeleteRequestDate { get; set => Set(ref field, value); }

    /// <summary>
    /// Returns a feature's unsaved data about the character: an object that is created on first use. It is kept until the realm stops, also across
    /// reconnections and zone changes. If a transaction fails, the object's fields are restored; for collections use <see cref="RollbackList{T}"/> and similar
    /// types.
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

    /// <summary>Saves the character's position; ignores invalid coordinates.</summary>
    public void MoveTo(int zone, Position position)
    {
        if (position.IsFinite)
            (ZoneId, X, Y, Z, Angle) = (zone, position.X, position.Y, position.Z, position.Angle);
    }

    internal override IEnumerable<string> FindUnsaved() => base.FindUnsaved().Concat(m_items?.FindUnsaved() ?? []);

    internal override void Attach(AccountStore store, byte[]? saved, bool isWhole = true)
    {
        base.Attach(store, saved, isWhole);
        if (saved is null)
            m_items?.ChangeAll();
    }
}
