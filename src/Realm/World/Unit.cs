using Ardo.Wire;
using ardo_msg_area;
using buff_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>Somebody or something that stands in a zone.</summary>
/// <param name="id">The number by which games know it.</param>
/// <param name="row">What it is.</param>
/// <param name="position">Where it stands.</param>
/// <param name="isOfTheWorld">Nobody's character: nothing of it is saved, and nothing that happens to it is taken back.</param>
public abstract class Unit(int id, unit_data row, Position position, bool isOfTheWorld)
{
    public int Id { get; } = id;
    public unit_data Row { get; } = row;
    public Position Position { get; set; } = position;

    /// <summary>Where it is walking; null when it stands.</summary>
    public Position? Goal { get; set; }

    public double Speed { get; set; } = row.Run_speed;

    /// <summary>What lies on it makes of its speed.</summary>
    public double SpeedFactor { get; set; } = 1;

    /// <summary>Frozen, dazed or shaken until then.</summary>
    public DateTime StunnedUntil { get; set; }

    /// <summary>What skills have left on it.</summary>
    public RollbackList<Buff> Buffs { get; } = [];

    /// <summary>What the client knows about it beside its place.</summary>
    public RollbackDictionary<SyncVar, int> Variables { get; } = new()
    {
        IsPermanent = isOfTheWorld,
        [SyncVar.UNIT_META_ID] = row.Meta_id,
        [SyncVar.UNIT_INSTANT_ID] = id,
    };

    /// <summary>Those of the variables that everybody may see.</summary>
    public virtual IReadOnlyDictionary<SyncVar, int> Shown => Variables;

    public virtual string Name => "";

    /// <summary>The guild to which it belongs, as others read it over its head.</summary>
    public string GuildName { get; set; } = "";
    public string AllianceName { get; set; } = "";

    /// <summary>Whose side it is on beside that, see <see cref="Wire.TeamId"/>; 0 for nobody's.</summary>
    public long Side { get; set; }

    /// <summary>The character whose part of the story it belongs to; 0 for the world that all share.</summary>
    public long Phase { get; set; }

    /// <summary>People and things are in every phase; whoever fights is in one only.</summary>
    public bool Sees(Unit other) => Phase == other.Phase || (other.Phase == 0 && other is Creature { Roams: false });

    /// <summary>A blow that would fell it leaves it standing, and this happens instead.</summary>
    public Action? OnDefeat { get; set; }

    /// <summary>Whose blows it yields to; anybody else fells it as always. Null for everybody's.</summary>
    public Unit? DefeatedOnlyBy { get; set; }

    /// <summary>What all others have done to it since then.</summary>
    public int HarmByOthers { get; set; }

    /// <summary>Whom it may fight, as the protocol packs it: a bit for each hostile kind of unit.</summary>
    public abstract long TeamId { get; }

    public bool IsEnemy(Unit other) => Phase == other.Phase && new TeamId(TeamId).IsEnemy(new(other.TeamId), other.Row.UnitType);

    public int Hp
    {
        get => Variables.GetValueOrDefault(SyncVar.UNIT_HP);
        set => Variables[SyncVar.UNIT_HP] = Math.Clamp(value, 0, MaxHp);
    }

    public int MaxHp
    {
        get => Variables.GetValueOrDefault(SyncVar.UNIT_MAXHP);
        set => Variables[SyncVar.UNIT_MAXHP] = value;
    }

    public bool IsDead => Hp == 0;

    /// <summary>What all that lies on it adds to a value.</summary>
    public int Sum(StatType_e stat)
    {
        int sum = 0;
        foreach (Buff buff in Buffs)
            sum += buff[stat];
        return sum;
    }

    public bool Has(BuffFunction_e function) => Buffs.Exists(buff => buff.Row.BuffFunction == function);

    /// <summary>The record with which it appears to somebody.</summary>
    public fade_in_info FadeIn(DateTime now)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(Shown);
        Position goal = Goal ?? Position;
        return new()
        {
            Pos_x = Position.X, Pos_y = Position.Y, Pos_z = Position.Z, Pos_angle = Position.Angle,
            Move_speed = Speed * SpeedFactor,
            Name = Name,
            Guild_name = GuildName,
            Alliance_name = AllianceName,
            Buff_infos = [.. Buffs.Select(buff => buff.Info(now))],
            Team_id = TeamId,
            With_unit_id = 0,
            Dest_x = goal.X, Dest_y = goal.Y, Dest_z = goal.Z,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        };
    }

    protected static long HostileTo(params UnitType_e[] kinds) => kinds.Aggregate(0L, (bits, kind) => bits | (1L << (int)kind));
}
