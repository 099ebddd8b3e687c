using ability_meta;
using action_meta;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_buff;
using buff_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.World;

/// <summary>What skills leave on friend and foe: wounds that go on, fetters, shelter, warmth. The table of buffs says what each does.</summary>
public sealed class Effects(GameServer server) : IFeature
{
    const double Whole = 10_000, FriendsReach = 8, Frames = 30;

    /// <summary>Great foes are halted for this part of the time.</summary>
    const double GreatFoes = 1 / 3.0;

    static readonly TimeSpan s_beat = TimeSpan.FromSeconds(1);

    /// <summary>The variables by which games know what holds a unit.</summary>
    static readonly Dictionary<StatType_e, SyncVar> s_states = new()
    {
        [StatType_e.State_Stun] = SyncVar.UNIT_STATE_STUN, [StatType_e.State_Freezing] = SyncVar.UNIT_STATE_FREEZING,
        [StatType_e.State_Shock] = SyncVar.UNIT_STATE_SHOCK, [StatType_e.State_Silence] = SyncVar.UNIT_STATE_SILENCE,
    };

    readonly StepList<Effect> m_all = [];
    readonly Random m_random = new();

    GameData Data => server.Data;

    public void Register(Handlers handlers)
    {
        server.Ticked += Tick;
        server.Arrived += avatar => avatar.Effects.FindAll(effect => effect.Row.BuffFunction != BuffFunction_e.SpiritGaugeUp)
            .ForEach(effect => avatar.Player.Send(new sn_buff_attach { UnitInstantId = avatar.Id, Info2 = effect.Info(server.Now) }));
    }

    /// <summary>A new body bears what still lies on its character.</summary>
    internal void PassOn(IEnumerable<Effect> effects, Avatar to)
    {
        foreach (Effect effect in effects.Where(effect => effect.End > server.Now).Select(effect => effect.On(to)))
        {
            m_all.Add(effect);
            to.Effects.Add(effect);
            foreach ((SyncVar variable, int value) in StatesOf(effect))
                to.Variables[variable] = value;
        }
        to.Pace = PaceOf(to);
    }

    /// <summary>What an event of a skill gives: the same to everybody, and something of its own for each role.</summary>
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

    /// <summary>Gives what a skill has for whoever uses it and for his friends near him, each at its moment.</summary>
    public void GiveToFriends(Avatar by, Deed deed)
    {
        foreach (timeline_event row in Data.Find<action_data>(deed.Skill.Shot_start)?.Events ?? [])
        {
            if (row.Target_type is not (TargetType_e.Self or TargetType_e.Ally or TargetType_e.With or TargetType_e.ALL) || !GiftsOf(row, by).Any())
                continue;
            by.Zone.After(TimeSpan.FromSeconds(row.Event_frame / Frames), () =>
            {
                if (by.IsDead || by.Player.Avatar != by)
                    return;
                double reach = row.Attack_range > 0 ? row.Attack_range : FriendsReach;
                foreach (Avatar friend in by.Zone.Avatars
                    .Where(a => a == by || (row.Target_type != TargetType_e.Self && a.IsReady && a.Place.DistanceTo(by.Place) <= reach)).ToArray())
                {
                    foreach (int gift in GiftsOf(row, by))
                        Attach(friend, by, gift, deed.Skill);
                }
            });
        }
    }

    /// <summary>Lays an effect on a unit; the same one begins anew, and only some add up.</summary>
    /// <param name="to">Who bears it.</param>
    /// <param name="by">Whose doing it is.</param>
    /// <param name="id">The row of the buff table.</param>
    /// <param name="skill">The skill that brings it.</param>
    /// <param name="damage">What the blow did that left it there.</param>
    public void Attach(Unit to, Unit by, int id, skill_data? skill = null, int damage = 0)
    {
        if (to.IsDead || Data.Find<buff_data>(id) is not { Level_data_list: { Count: > 0 } levels } row)
            return;
        int rank = (by as Avatar)?.Character.Skills.Find(s => s.MetaId == skill?.Meta_id)?.Level ?? 1;
        BuffLevelData level = levels.LastOrDefault(l => l.Level <= rank) ?? levels[0];
        if (DoAtOnce(to, by, row, level))
            return;
        Effect? before = to.Effects.Find(e => e.Row.Meta_id == id);
        if (before is not null && row.AttachType == AttachType_e.Deniable)
            return;
        (StatType_e, int)[] values = Data.Find<ability_data>(level.Ability_meta_id) is { } ability ? [.. AbilityValues.Of(ability)] : [];
        Effect effect = new(row, level, values, to, by, skill) { NextBeat = server.Now + s_beat };
        double seconds = level.Duration_time / 1000.0;
        if (to.Row.UnitType == UnitType_e.Boss && (IsHalted(effect) || effect[StatType_e.MoveSpeedUp_Rate] < 0))
            seconds *= GreatFoes;
        if (Resists(to, effect))
        {
            ZoneOf(to, by).Tell(to, new sn_buff_resist { Buff_meta_id = id, Unit_instant_id = to.Id }, true);
            return;
        }
        effect.End = server.Now.AddSeconds(seconds);
        effect.Beat = BeatOf(row.BuffFunction, level.Condition_value, to, damage, Math.Max(1, (int)seconds));
        if (row.BuffFunction == BuffFunction_e.ProtectShield)
            effect.Shelter = (int)(to.MaxHp * level.Condition_value / Whole);
        if (before is not null && row.AttachType == AttachType_e.Stackable)
        {
            effect.Stacks = Math.Min(Math.Max((short)1, row.Max_stack_count), before.Stacks + 1);
            // Each of them has its own strength; the weakest is forgotten when there are too many.
            effect.Beat = Math.Max(effect.Beat, before.Beat);
        }
        if (before is not null)
            Forget(before);
        m_all.Add(effect);
        to.Effects.Add(effect);
        ZoneOf(to, by).Tell(to, new sn_buff_attach { UnitInstantId = to.Id, Info2 = effect.Info(server.Now) }, true);
        Follow(effect);
    }

    /// <summary>Some things are done as soon as they are given.</summary>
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
                // The game fills its own gauge when it hears of the effect.
                if (to is Avatar avatar)
                    Combat.Inspire(avatar, Data.Limits.spirit.Max_Size * level.Condition_value / Whole, Data);
                return false;
            case BuffFunction_e.ReleaseDebuff:
                to.Effects.FindAll(e => e.IsBad).ForEach(Detach);
                return true;
            case BuffFunction_e.ReleaseBuff:
                to.Effects.FindAll(e => !e.IsBad).ForEach(Detach);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Below zero it hurts. A share is one of the blow, of the whole health, or a plain number a second.</summary>
    static double BeatOf(BuffFunction_e kind, int value, Unit bearer, int damage, int beats) => kind switch
    {
        BuffFunction_e.DOTAdditional => -damage * value / Whole / beats,
        BuffFunction_e.DOTPercent => -bearer.MaxHp * value / Whole,
        BuffFunction_e.DOTDirect => -value,
        BuffFunction_e.HOTPercent => bearer.MaxHp * value / Whole,
        BuffFunction_e.HOTDirect => value,
        _ => 0,
    };

    static bool IsHalted(Effect effect) => effect[StatType_e.State_Stun] > 0 || effect[StatType_e.State_Freezing] > 0 || effect[StatType_e.State_Shock] > 0;

    /// <summary>Gear and points make some shrug off what would daze or hush them.</summary>
    bool Resists(Unit to, Effect effect) => (to as Avatar)?.Gained is { } gained
        && m_random.NextDouble() * Whole < (IsHalted(effect) ? gained[StatType_e.Stun_Resist_Base]
            : effect[StatType_e.State_Silence] > 0 ? gained[StatType_e.Silence_Resist_Base] : 0);

    /// <summary>One of the two is a player's.</summary>
    static Zone ZoneOf(Unit unit, Unit by) => (unit as Avatar ?? (Avatar)by).Zone;

    static double HealingOf(Unit by) => (by as Avatar)?.Gained?.Share(StatType_e.HealUP_Rate) ?? 1;

    void Heal(Unit unit, Unit by, double amount)
    {
        if (unit is not Avatar avatar || unit.IsDead || unit.Hp >= unit.MaxHp)
            return;
        (by as Avatar)?.FoughtAt = server.Now;
        avatar.Zone.Mend(unit, (int)Math.Max(1, amount));
    }

    /// <summary>What a new effect means for how its bearer stands, walks and fights.</summary>
    void Follow(Effect effect)
    {
        (Unit bearer, Zone zone) = (effect.Bearer, ZoneOf(effect.Bearer, effect.By));
        if (bearer is Creature creature)
        {
            if (IsHalted(effect))
            {
                creature.HeldUntil = effect.End;
                creature.Stagger(effect.End);
                zone.Stop(creature, creature.Place);
            }
            if (effect.Row.BuffFunction == BuffFunction_e.Provoke && effect.By is Avatar caller && creature.Enemy != caller)
            {
                creature.Enemy = null;
                zone.Brain.Provoke(creature, caller, server.Now);
            }
        }
        else if (IsHalted(effect) && bearer is Avatar avatar)
        {
            avatar.Interrupt();
            zone.Stop(avatar, avatar.Place);
        }
        Update(effect, zone);
    }

    /// <summary>Works out anew what games know of somebody's state, and how fast he goes.</summary>
    static void Update(Effect effect, Zone zone)
    {
        foreach ((SyncVar, int) change in StatesOf(effect))
            zone.Change(effect.Bearer, change);
        Hurry(effect.Bearer, zone);
    }

    static IEnumerable<(SyncVar Variable, int Value)> StatesOf(Effect effect)
    {
        Unit bearer = effect.Bearer;
        foreach ((StatType_e state, SyncVar variable) in s_states)
        {
            if (effect[state] > 0)
                yield return (variable, bearer.Sum(state) > 0 ? 1 : 0);
        }
        // The last thing that somebody was turned into counts.
        if (effect.Row.BuffFunction == BuffFunction_e.Transform)
            yield return (SyncVar.UNIT_META_ID_DISPLAY,
                bearer.Effects.FindLast(other => other.Row.BuffFunction == BuffFunction_e.Transform)?.Level.Condition_value ?? 0);
    }

    /// <summary>What somebody has gained for good, and what lies on him.</summary>
    internal static double PaceOf(Unit unit) =>
        Math.Clamp(((unit as Avatar)?.Gained?.Share(StatType_e.MoveSpeedUp_Rate) ?? 1)
            + ((unit.Sum(StatType_e.MoveSpeedUp_Rate) - unit.Sum(StatType_e.State_Slow)) / Whole), 0, 2);

    static void Hurry(Unit bearer, Zone zone)
    {
        double before = bearer.Pace;
        bearer.Pace = PaceOf(bearer);
        TellPace(bearer, zone, before);
    }

    /// <summary>Says how fast somebody goes now, where that has changed.</summary>
    internal static void TellPace(Unit bearer, Zone zone, double before)
    {
        if (bearer.Pace == before)
            return;
        zone.Tell(bearer, new sn_zone_mod_speed { Instant_id = bearer.Id, Max_speed = bearer.Speed * bearer.Pace }, true);
        if (bearer.Goal is { } goal)
            zone.Walk(bearer, goal, bearer.Speed);
    }

    void Tick()
    {
        DateTime now = server.Now;
        for (int i = m_all.Count - 1; i >= 0; i--)
        {
            // A death may have ended others too.
            if (i >= m_all.Count)
                continue;
            Effect effect = m_all[i];
            bool isGone = effect.Bearer.IsDead || ZoneOf(effect.Bearer, effect.By).Find(effect.Bearer.Id) != effect.Bearer;
            // The last beat comes with the end.
            if (!isGone && effect.Beat != 0 && now >= effect.NextBeat && effect.NextBeat <= effect.End)
                Beat(effect);
            else if (isGone || now >= effect.End || effect is { Row.BuffFunction: BuffFunction_e.ProtectShield, Shelter: <= 0 })
                Detach(effect);
        }
    }

    void Beat(Effect effect)
    {
        effect.NextBeat += s_beat;
        double amount = effect.Beat * effect.Stacks;
        if (amount > 0)
            Heal(effect.Bearer, effect.By, amount * HealingOf(effect.By));
        else if (Blows.Harm(ZoneOf(effect.Bearer, effect.By), effect.Bearer, effect.By, Math.Max(1, (int)-amount)) && effect.Bearer is Creature creature)
            Rewards.Share(creature, ZoneOf(creature, effect.By), server);
    }

    internal void Detach(Effect effect)
    {
        Forget(effect);
        Zone zone = ZoneOf(effect.Bearer, effect.By);
        zone.Tell(effect.Bearer, new sn_buff_detach { UnitInstantId = effect.Bearer.Id, BuffMetaId = effect.Row.Meta_id }, true);
        Update(effect, zone);
    }

    void Forget(Effect effect)
    {
        m_all.Remove(effect);
        effect.Bearer.Effects.Remove(effect);
    }
}
