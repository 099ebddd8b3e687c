using abilitygroup_meta;
using Ardo.Wire;
using ardo_msg_area;
using buff_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>
/// A character, monster, NPC or object in a zone. <paramref name="isOfTheWorld"/> is true for all units except characters. Changes to such a unit aren't undone
/// if the transaction that has caused them fails.
/// </summary>
public abstract class Unit(int id, unit_data row, Zone zone, Position position, bool isOfTheWorld)
{
    public int Id { get; } = id;
    public unit_data Row { get; } = row;

    /// <summary>The zone to which the unit belongs, even after it has died or left.</summary>
    public Zone Zone { get; } = zone;

    public Position Position { get; set; } = position;

    /// <summary>The position to which the unit is walking; null while it stands.</summary>
    public Position? Goal { get; set; }

    public double Speed { get; set; } = row.Run_speed;

    /// <summary>The unit's combat stats, all bonuses included.</summary>
    public abstract abilitygroup_data CombatStats { get; set; }

    /// <summary>Factor by which buffs and stat bonuses change the unit's speed.</summary>
    public double SpeedFactor { get; set; } = 1;

    /// <summary>Until when the unit is stunned or frozen.</summary>
    public DateTime StunnedUntil { get; set; }

    public RollbackList<Buff> Buffs { get; } = [];

    /// <summary>The values that clients know about the unit, besides its position.</summary>
    public RollbackDictionary<SyncVar, int> Variables { get; } = new()
    {
        IsPermanent = isOfTheWorld,
        [SyncVar.UNIT_META_ID] = row.Meta_id,
        [SyncVar.UNIT_INSTANT_ID] = id,
    };

    /// <summary>The variables that all clients may get.</summary>
    public virtual IReadOnlyDictionary<SyncVar, int> Shown => Variables;

    public virtual string Name => "";

    /// <summary>The name of the unit's guild, which clients show over its head.</summary>
    public string GuildName { get; set; } = "";
    public string AllianceName { get; set; } = "";

    /// <summary>The unit's side in fights, see <see cref="Wire.TeamId"/>; 0 for none.</summary>
    public long Side { get; set; }

    /// <summary>ID of the character in whose private phase the unit is; 0 for the shared zone.</summary>
    public long Phase { get; set; }

    /// <summary>
    /// Whether this unit can see another one. NPCs and objects of the shared zone are visible from every phase, all other units only in their own phase.
    /// </summary>
    public bool Sees(Unit other) => Phase == other.Phase || (other.Phase == 0 && other is Creature { IsMonster: false });

    /// <summary>Unit ID of the character whom this unit accompanies for a quest; 0 for none.</summary>
    public int Accompanies { get; set; }

    /// <summary>If set, this is called instead of killing the unit when a hit would kill it.</summary>
    public Action? OnDefeat { get; set; }

    /// <summary>If set, only hits by this unit lead to <see cref="OnDefeat"/>. Hits by others kill the unit as usual.</summary>
    public Unit? DefeatedOnlyBy { get; set; }

    /// <summary>Damage by units other than <see cref="DefeatedOnlyBy"/> since that property was set.</summary>
    public int DamageByOthers { get; set; }

    /// <summary>The unit types that this unit may attack, as a bit mask of the protocol, combined with its side.</summary>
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

    /// <summary>Returns by how much all buffs of the unit together change a stat.</summary>
    public int Sum(StatType_e stat)
    {
        int sum = 0;
        foreach (Buff buff in Buffs)
            sum += buff[stat];
        return sum;
    }

    public bool Has(BuffFunction_e function) => Buffs.Exists(buff => buff.Row.BuffFunction == function);

    /// <summary>Returns the record with which the unit appears on a client.</summary>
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
            With_unit_id = Accompanies,
            Dest_x = goal.X, Dest_y = goal.Y, Dest_z = goal.Z,
            Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        };
    }

    protected static long HostileTo(params UnitType_e[] kinds) => kinds.Aggregate(0L, (bits, kind) => bits | (1L << (int)kind));
}
