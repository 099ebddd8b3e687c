using ability_meta;
using action_meta;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_buff;
using buff_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Buffs and debuffs that skills cause, such as damage over time, stuns, shields and healing. The buff table defines the effect of each buff.
/// </summary>
public sealed class SkillBuffs(GameServer server) : IFeature
{
    const double Whole = 10_000, FriendsReach = 8;

    /// <summary>Factor for the duration of stuns and slowdowns on bosses.</summary>
    const double GreatFoes = 1 / 3.0;

    static readonly TimeSpan s_beat = TimeSpan.FromSeconds(1);

    /// <summary>Time after the end of a blinding in which monsters can't blind the character again.</summary>
    static readonly TimeSpan s_sight = TimeSpan.FromSeconds(4);

    /// <summary>Variables by which the clients know a unit's status effects.</summary>
    static readonly Dictionary<StatType_e, SyncVar> s_states = new()
    {
        [StatType_e.State_Stun] = SyncVar.UNIT_STATE_STUN, [StatType_e.State_Freezing] = SyncVar.UNIT_STATE_FREEZING,
        [StatType_e.State_Shock] = SyncVar.UNIT_STATE_SHOCK, [StatType_e.State_Silence] = SyncVar.UNIT_STATE_SILENCE,
    };

    readonly RollbackList<Buff> m_all = [];

    GameData Data => server.Data;

    public void Register(RequestHandlers handlers)
    {
        server.Ticked += Tick;
        server.Arrived += avatar => avatar.Buffs.FindAll(buff => buff.Row.BuffFunction != BuffFunction_e.SpiritGaugeUp)
            .ForEach(buff => avatar.Player.Send(new sn_buff_attach { UnitInstantId = avatar.Id, Info2 = buff.Info(server.Now) }));
    }

    /// <summary>Gives the buffs of a character's last avatar to its new avatar, if they are still active.</summary>
    internal void PassOn(IEnumerable<Buff> buffs, Avatar to)
    {
        foreach (Buff buff in buffs.Where(buff => buff.End > server.Now).Select(buff => buff.On(to)))
        {
            m_all.Add(buff);
            to.Buffs.Add(buff);
            foreach ((SyncVar variable, int value) in StatesOf(buff))
                to.Variables[variable] = value;
        }
        to.SpeedFactor = SpeedFactorOf(to);
    }

    /// <summary>Returns the buff IDs of a skill event: the general buff, and the buff for the caster's role, if they exist.</summary>
    public static IEnumerable<int> GiftsOf(timeline_event row, Avatar by)
    {
        int ofRole = (Role_e)by.Variables.GetValueOrDefault(SyncVar.PC_ROLE) switch
        {
            Role_e.Dealer => row.Atk_buff_meta_id,
            Role_e.Tanker => row.Def_buff_meta_id,
            Role_e.Supporter => row.Support_buff_meta_id,
            _ => 0,
        };
        return new[] { row.Active_buff_meta_id, ofRole }.Where(id => id > 0);
    }

    /// <summary>Gives the buffs of a skill to its caster and to nearby allies. Each buff is given at its point of the skill's animation.</summary>
    public void GiveToFriends(Avatar by, SkillCast skillCast)
    {
        foreach (timeline_event row in Data.Find<action_data>(skillCast.Skill.Shot_start)?.Events ?? [])
        {
            if (row.Target_type is not (TargetType_e.Self or TargetType_e.Ally or TargetType_e.With or TargetType_e.ALL) || !GiftsOf(row, by).Any())
                continue;
            by.Zone.After(TimeSpan.FromSeconds(row.Event_frame / SkillCast.FramesPerSecond), () =>
            {
                if (by.IsDead || by.Player.Avatar != by)
                    return;
                double reach = row.Attack_range > 0 ? row.Attack_range : FriendsReach;
                foreach (Avatar friend in by.Zone.Avatars
                    .Where(a => a == by || (row.Target_type != TargetType_e.Self && a.IsReady && !by.IsEnemy(a) && a.Position.DistanceTo(by.Position) <= reach))
                    .ToArray())
                {
                    foreach (int gift in GiftsOf(row, by))
                        Attach(friend, by, gift, skillCast.Skill);
                }
            });
        }
    }

    /// <summary>
    /// Gives a unit a buff. If the unit already has it, the table decides whether the old one stays, starts anew or gets a further stack. <paramref
    /// name="damage"/> is the damage of the hit that has caused the buff.
    /// </summary>
    public void Attach(Unit to, Unit by, int id, skill_data? skill = null, int damage = 0)
    {
        if (to.IsDead || Data.Find<buff_data>(id) is not { Level_data_list: { Count: > 0 } levels } row)
            return;
        int rank = (by as Avatar)?.Character.Skills.Find(s => s.MetaId == skill?.Meta_id)?.Level ?? 1;
        BuffLevelData level = levels.LastOrDefault(l => l.Level <= rank) ?? levels[0];
        if (DoAtOnce(to, by, row, level))
            return;
        Buff? before = to.Buffs.Find(e => e.Row.Meta_id == id);
        if (before is not null && row.AttachType == AttachType_e.Deniable)
            return;
        (StatType_e, int)[] values = Data.Find<ability_data>(level.Ability_meta_id) is { } ability ? [.. AbilityValues.Of(ability)] : [];
        Buff buff = new(row, level, values, to, by, skill) { NextTick = server.Now + s_beat };
        double seconds = level.Duration_time / 1000.0;
        if (to.Row.UnitType == UnitType_e.Boss && (IsHalted(buff) || buff[StatType_e.MoveSpeedUp_Rate] < 0))
            seconds *= GreatFoes;
        if (Resists(to, buff))
        {
            to.Zone.Broadcast(to, new sn_buff_resist { Buff_meta_id = id, Unit_instant_id = to.Id }, true);
            return;
        }
        buff.End = server.Now.AddSeconds(seconds);
        if (by is Creature && to is Avatar victim && buff[StatType_e.State_Blind] > 0)
        {
            if (server.Now < victim.SeesUntil)
                return;
            victim.SeesUntil = buff.End + s_sight;
        }
        buff.HealthPerTick = HealthPerTickOf(row.BuffFunction, level.Condition_value, to, damage, Math.Max(1, (int)seconds));
        if (row.BuffFunction == BuffFunction_e.ProtectShield)
            buff.ShieldLeft = (int)(to.MaxHp * level.Condition_value / Whole);
        if (before is not null && row.AttachType == AttachType_e.Stackable)
        {
            buff.Stacks = Math.Min(Math.Max((short)1, row.Max_stack_count), before.Stacks + 1);
            // All stacks have the same value per tick: the stronger one of the old and the new value. Values for damage are negative.
            buff.HealthPerTick = Math.MaxMagnitude(buff.HealthPerTick, before.HealthPerTick);
        }
        if (before is not null)
            Forget(before);
        m_all.Add(buff);
        to.Buffs.Add(buff);
        to.Zone.Broadcast(to, new sn_buff_attach { UnitInstantId = to.Id, Info2 = buff.Info(server.Now) }, true);
        Follow(buff);
    }

    /// <summary>Applies effects that happen at once, such as healing. Returns whether the buff has no further effect.</summary>
    bool DoAtOnce(Unit to, Unit by, buff_data row, BuffLevelData level)
    {
        switch (row.BuffFunction)
        {
            case BuffFunction_e.Heal:
                Heal(to, by, level.Condition_value * HealingOf(by));
                return true;
            case BuffFunction_e.HealPercent:
                Heal(to, by, to.MaxHp * level.Condition_value / Whole * HealingOf(by));
                return true;
            case BuffFunction_e.SpiritGaugeUp:
                // The client fills its own gauge when it receives the buff, so false is returned and the buff is sent.
                if (to is Avatar avatar)
                    Combat.AddSpirit(avatar, Data.Config.spirit.Max_Size * level.Condition_value / Whole);
                return false;
            case BuffFunction_e.ReleaseDebuff:
                to.Buffs.FindAll(e => e.IsBad).ForEach(Detach);
                return true;
            case BuffFunction_e.ReleaseBuff:
                to.Buffs.FindAll(e => !e.IsBad).ForEach(Detach);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Returns the change of health per tick; negative for damage. Depending on the type, the value is a share of the hit's damage, a share of the maximum
    /// health, or an absolute number.
    /// </summary>
    static double HealthPerTickOf(BuffFunction_e kind, int value, Unit bearer, int damage, int beats) => kind switch
    {
        BuffFunction_e.DOTAdditional => -damage * value / Whole / beats,
        BuffFunction_e.DOTPercent => -bearer.MaxHp * value / Whole,
        BuffFunction_e.DOTDirect => -value,
        BuffFunction_e.HOTPercent => bearer.MaxHp * value / Whole,
        BuffFunction_e.HOTDirect => value,
        _ => 0,
    };

    static bool IsHalted(Buff buff) => buff[StatType_e.State_Stun] > 0 || buff[StatType_e.State_Freezing] > 0 || buff[StatType_e.State_Shock] > 0;

    /// <summary>
    /// Whether a boss continues its attack although it is stunned. Only special skills interrupt it; otherwise a skill with a short cool-down could end all of
    /// its attacks. A frozen boss always stops, since clients pause its animation.
    /// </summary>
    static bool GoesOn(Creature creature, Buff buff) => creature is { Row.UnitType: UnitType_e.Boss, Skill: not 0 }
        && buff.Skill is { SkillType: not SkillType_e.Special } && buff[StatType_e.State_Freezing] == 0;

    /// <summary>Decides at random whether the character resists a stun or silence. The chance comes from its stat bonuses.</summary>
    bool Resists(Unit to, Buff buff) => (to as Avatar)?.Bonuses is { } gained
        && server.Random.NextDouble() * Whole < (IsHalted(buff) ? gained[StatType_e.Stun_Resist_Base]
            : buff[StatType_e.State_Silence] > 0 ? gained[StatType_e.Silence_Resist_Base] : 0);

    static double HealingOf(Unit by) => (by as Avatar)?.Bonuses?.FactorOf(StatType_e.HealUP_Rate) ?? 1;

    void Heal(Unit unit, Unit by, double amount)
    {
        if (unit is not Avatar avatar || unit.IsDead || unit.Hp >= unit.MaxHp)
            return;
        (by as Avatar)?.LastFightAt = server.Now;
        int before = unit.Hp;
        avatar.Zone.ChangeHealth(unit, (int)Math.Max(1, amount));
        (by as Avatar)?.Totals.Healed += unit.Hp - before;
    }

    /// <summary>Applies the immediate effects of a new buff, such as a stun or a change of speed.</summary>
    void Follow(Buff buff)
    {
        (Unit bearer, Zone zone) = (buff.Bearer, buff.Bearer.Zone);
        if (bearer is Creature creature)
        {
            if (IsHalted(buff) && !GoesOn(creature, buff))
            {
                creature.StunnedUntil = buff.End;
                creature.Stagger(buff.End);
                zone.Stop(creature, creature.Position);
            }
            if (buff.Row.BuffFunction == BuffFunction_e.Provoke && buff.By is Avatar caller && creature.Enemy != caller)
            {
                creature.Enemy = null;
                zone.MonsterAI.Provoke(creature, caller, server.Now);
            }
        }
        else if (IsHalted(buff) && bearer is Avatar avatar)
        {
            avatar.Interrupt();
            zone.Stop(avatar, avatar.Position);
        }
        Update(buff);
    }

    /// <summary>Updates the status variables and the speed of a buff's bearer.</summary>
    static void Update(Buff buff)
    {
        Unit bearer = buff.Bearer;
        foreach ((SyncVar, int) change in StatesOf(buff))
            bearer.Zone.SetVariables(bearer, change);
        double before = bearer.SpeedFactor;
        bearer.SpeedFactor = SpeedFactorOf(bearer);
        TellSpeed(bearer, before);
    }

    static IEnumerable<(SyncVar Variable, int Value)> StatesOf(Buff buff)
    {
        Unit bearer = buff.Bearer;
        foreach ((StatType_e state, SyncVar variable) in s_states)
        {
            if (buff[state] > 0)
                yield return (variable, bearer.Sum(state) > 0 ? 1 : 0);
        }
        // If the unit has several transformations, the latest one counts.
        if (buff.Row.BuffFunction == BuffFunction_e.Transform)
            yield return (SyncVar.UNIT_META_ID_DISPLAY,
                bearer.Buffs.FindLast(other => other.Row.BuffFunction == BuffFunction_e.Transform)?.Level.Condition_value ?? 0);
    }

    /// <summary>Returns the speed factor that results from permanent bonuses and from buffs.</summary>
    internal static double SpeedFactorOf(Unit unit) =>
        Math.Clamp(((unit as Avatar)?.Bonuses is { } own ? own.FactorOf(StatType_e.MoveSpeedUp_Rate) + own.FactorOf(StatType_e.RunSpeed_Rate) - 1 : 1)
            + ((unit.Sum(StatType_e.MoveSpeedUp_Rate) - unit.Sum(StatType_e.State_Slow)) / Whole), 0, 2);

    /// <summary>Sends a unit's speed if it has changed.</summary>
    internal static void TellSpeed(Unit bearer, double before)
    {
        if (bearer.SpeedFactor == before)
            return;
        bearer.Zone.Broadcast(bearer, new sn_zone_mod_speed { Instant_id = bearer.Id, Max_speed = bearer.Speed * bearer.SpeedFactor }, true);
        if (bearer.Goal is { } goal)
            bearer.Zone.Walk(bearer, goal, bearer.Speed);
    }

    void Tick()
    {
        DateTime now = server.Now;
        for (int i = m_all.Count - 1; i >= 0; i--)
        {
            // If a unit has died during the loop, more than one buff may have been removed from the list.
            if (i >= m_all.Count)
                continue;
            Buff buff = m_all[i];
            bool isGone = buff.Bearer.IsDead || buff.Bearer.Zone.Find(buff.Bearer.Id) != buff.Bearer;
            // The last tick comes at the same time as the end of the buff, so the tick is checked first.
            if (!isGone && buff.HealthPerTick != 0 && now >= buff.NextTick && buff.NextTick <= buff.End)
                ApplyTick(buff);
            else if (isGone || now >= buff.End || buff is { Row.BuffFunction: BuffFunction_e.ProtectShield, ShieldLeft: <= 0 })
                Detach(buff);
        }
    }

    void ApplyTick(Buff buff)
    {
        buff.NextTick += s_beat;
        double amount = buff.HealthPerTick * buff.Stacks;
        if (amount > 0)
            Heal(buff.Bearer, buff.By, amount * HealingOf(buff.By));
        else if (HitResolver.Damage(buff.Bearer, buff.By, Math.Max(1, (int)-amount)) && buff.Bearer is Creature creature)
            Rewards.GiveForKill(creature, server);
    }

    internal void Detach(Buff buff)
    {
        Forget(buff);
        buff.Bearer.Zone.Broadcast(buff.Bearer, new sn_buff_detach { UnitInstantId = buff.Bearer.Id, BuffMetaId = buff.Row.Meta_id }, true);
        Update(buff);
    }

    void Forget(Buff buff)
    {
        m_all.Remove(buff);
        buff.Bearer.Buffs.Remove(buff);
    }
}
