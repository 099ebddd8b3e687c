using Ardo.Realm.World;

namespace Ardo.Realm.Accounts;

/// <summary>A character as it is kept between two visits.</summary>
public sealed class Character
{
    public long Id { get; set; }
    public string Name { get; set; } = "";

    /// <summary>The row of the character table: class and sex.</summary>
    public int MetaId { get; set; }

    public short HairColor { get; set; }
    public short EyeColor { get; set; }
    public short SkinColor { get; set; }
    public List<int> DefaultEquips { get; set; } = [];

    public int Level { get; set; } = 1;
    public long Exp { get; set; }
    public long Gold { get; set; }
    public int Diamond { get; set; }
    public int Hp { get; set; }
    public int Energy { get; set; }

    public List<Item> Items { get; set; } = [];

    /// <summary>Worn items: slot to item id.</summary>
    public Dictionary<int, long> Equips { get; set; } = [];

    /// <summary>The draught that the character drinks by itself; 0 for none.</summary>
    public int AutoPotion { get; set; }

    /// <summary>The pet that goes along; 0 for the first one that it has.</summary>
    public long PetId { get; set; }

    public List<Skill> Skills { get; set; } = [];

    public List<int> DoneQuests { get; set; } = [];

    /// <summary>How far the present quest is.</summary>
    public int QuestCount { get; set; }

    /// <summary>Where the character stands; 0 for a new one.</summary>
    public int ZoneId { get; set; }
    public double X { get; set; }
    public double Y { get; set; }
    public double Z { get; set; }
    public double Angle { get; set; }

    /// <summary>The warp point at which it comes back after a fall; 0 for the start of the zone.</summary>
    public int SavedWarpPoint { get; set; }

    public DateTime? LogoutDate { get; set; }

    /// <summary>When its deletion was asked for, in the ticks of the protocol; 0 for none.</summary>
    public long DeleteRequestDate { get; set; }

    public void MoveTo(int zone, Place place) => (ZoneId, X, Y, Z, Angle) = (zone, place.X, place.Y, place.Z, place.Angle);
}
