/*
 * Keeps each racer's boost gauge and resolves the items that racers hold. Race's tick calls Fill
 * for every racer who is here and then TripOverGeese, while UseBoost and UseItem act on demand for
 * players and bots alike. Missile and blinding items take effect through a delayed Hit; traps
 * become geese that wait in m_geese until somebody touches them. Whether a racer is shielded is
 * decided by Racer.ShieldEnds at the moment of impact.
 */
using Ardo.Wire;
using ardo_msg_minigame;
using item_meta;
using minigame_meta;
using racing_meta;
using spawner_meta;

namespace Ardo.Realm.MiniGames;

// The boost gauge and the items of the race.
sealed partial class Race
{
    const int Goose = 20117;
    const double GooseWidth = 1.4, Behind = 2.5;

    static readonly TimeSpan s_shield = TimeSpan.FromSeconds(4), s_gooseWakes = TimeSpan.FromSeconds(1);

    readonly RollbackList<(Creature Bird, DateTime Wakes)> m_geese = [];

    /// <summary>
    /// Drains the gauge while a boost runs and refills it otherwise. Triggers and charge items add
    /// to the gauge without a limit, so the clamp here also cuts their surplus. With a maximum of
    /// 100, a gauge of 95 that gains 10 ends at exactly 100 and becomes ready.
    /// </summary>
    void Fill(Racer racer, double seconds)
    {
        Wire.GameConstants.Boost rules = m_rules.boost;
        racer.Gauge = Math.Clamp(racer.Gauge + (seconds * (racer.Boost == RacingBoostStatusType_e.RacingBoostStatus_Ing ? -rules.decrease : rules.increase)), 0,
            rules.max_size);
        if (racer.Boost == RacingBoostStatusType_e.RacingBoostStatus_Ing)
        {
            if (racer.Gauge <= 0)
                Show(racer, RacingBoostStatusType_e.RacingBoostStatus_Exhaustion);
        }
        else if (racer.Gauge >= rules.max_size && racer.Boost != RacingBoostStatusType_e.RacingBoostStatus_Ready)
            Show(racer, RacingBoostStatusType_e.RacingBoostStatus_Ready);
    }

    /// <summary>
    /// Changes the state and sends it to the clients together, so that both agree. Fill calls this
    /// only when the state changes, not on every tick.
    /// </summary>
    void Show(Racer racer, RacingBoostStatusType_e state)
    {
        racer.Boost = state;
        Zone.SetVariables(racer.Entrant.Avatar!, (SyncVar.PC_RACING_BOOST_STATUS, (int)state));
    }

    internal bool UseBoost(Avatar avatar)
    {
        // A racer who has finished, or whose gauge has not filled up, is refused. The gauge stays
        // as it is here; Fill drains it from the next tick on because of the new state.
        if (Step != Event_Zone_Step_e.Started || RacerOf(avatar) is not { Time: null, Boost: RacingBoostStatusType_e.RacingBoostStatus_Ready } racer)
            return false;
        Show(racer, RacingBoostStatusType_e.RacingBoostStatus_Ing);
        Server.Get<SkillBuffs>().Attach(avatar, avatar, m_rules.boost.speedup_buff_meta_id);
        return true;
    }

    /// <summary>Draws a random item. Racers further behind are more likely to get helpful items.</summary>
    int Draw(Racer racer)
    {
        List<racing_item_info> items = Server.Data.Find<racing_data>(Row.Racing_item_info_meta_id)?.Items ?? [];
        // The number of racers ahead is the index into each item's rates: 0 for the leader. An
        // item whose list is too short counts as rate 0.
        int place = Racers.Count(other => other.Distance > racer.Distance);
        int roll = Server.Random.Next(Math.Max(1, items.Sum(item => item.Rate?.ElementAtOrDefault(place) ?? 0)));
        // Subtracts the rates in turn until the roll turns negative. With rates 20, 30 and 50, a
        // roll of 35 becomes 15, then -15, which picks the second item. If all rates are 0, the
        // roll stays 0 and the result is 0, no item.
        return items.Find(item => (roll -= item.Rate?.ElementAtOrDefault(place) ?? 0) < 0)?.Item_meta_id ?? 0;
    }

    /// <summary>Uses the item that a racer holds. The client chooses the target, who has to be ahead of the racer.</summary>
    internal bool UseItem(Avatar avatar, int target)
    {
        if (Step != Event_Zone_Step_e.Started || RacerOf(avatar) is not { Time: null, Item: > 0 } racer
            || Server.Data.Find<item_data>(racer.Item) is not { } item)
            return false;
        Racer? ahead = item.Extra_type == Extra_Type_e.Race_missile
            ? Racers.FirstOrDefault(other => other.Entrant.UnitId == target && other.Distance > racer.Distance) : null;
        // The client may have chosen a racer who has finished by now; then the next one ahead who is still racing is the target.
        if (ahead?.Time is not null)
            ahead = Ahead(racer);
        int whom = item.Extra_type switch
        {
            Extra_Type_e.Race_missile => ahead?.Entrant.UnitId ?? 0,
            Extra_Type_e.Race_boostCharge or Extra_Type_e.Race_shield => avatar.Id,
            _ => 0,
        };
        // Emptied before any effect, so a repeated request is refused and the racer can pick up
        // another item. A missile without a target is used up too.
        racer.Item = 0;
        avatar.Player.Send(new sa_minigame_racing_use_item { Target_instant_id = whom });
        Broadcast(new sn_minigame_racing_use_item { User_instant_id = avatar.Id, Target_instant_id = whom, Item_meta_id = item.Meta_id });
        switch (item.Extra_type)
        {
            case Extra_Type_e.Race_boostCharge:
                racer.Gauge += item.Extra_value;
                break;
            case Extra_Type_e.Race_shield:
                racer.ShieldEnds = Now + s_shield;
                Server.Get<SkillBuffs>().Attach(avatar, avatar, item.Extra_value);
                break;
            case Extra_Type_e.Race_Trap:
                (double sin, double cos) = Math.SinCos(avatar.Position.Angle * Math.PI / 180);
                // An angle of 0 faces along Z and 90 along X, so subtracting sine and cosine puts
                // the goose behind the rider.
                Position position = avatar.Position with { X = avatar.Position.X - (sin * Behind), Z = avatar.Position.Z - (cos * Behind) };
                m_geese.Add((Zone.SpawnNear(Goose, Zone.Ground?.Snap(position) ?? avatar.Position, 0), Now + s_gooseWakes));
                break;
            case Extra_Type_e.Race_missile when ahead is not null:
                Zone.After(TimeSpan.FromMilliseconds(m_rules.attackitem_apply_delay), () => Hit(avatar, item, ahead.Entrant.UnitId, [ahead]));
                break;
            case Extra_Type_e.Race_blind:
                Zone.After(TimeSpan.FromMilliseconds(m_rules.attackitem_apply_delay), () => Hit(avatar, item, 0, [.. Racers.Where(other => other != racer)]));
                break;
        }
        return true;
    }

    void Hit(Avatar by, item_data item, int target, Racer[] whom)
    {
        // Checked when the delay is over, not when the item was used: a shield raised in the
        // meantime still protects, and racers who have finished or lost their connection are
        // spared.
        Racer[] struck = [.. whom.Where(racer => racer is { Time: null, Entrant.IsHere: true } && Now >= racer.ShieldEnds)];
        foreach (Racer racer in struck)
            Server.Get<SkillBuffs>().Attach(racer.Entrant.Avatar!, by, item.Extra_value > 0 ? item.Extra_value : m_rules.hit_debuff_meta_id);
        Broadcast(new sn_minigame_racing_use_item_result
        {
            Is_success = struck.Length > 0, Target_instant_id = target, Attack_instant_id = by.Id, Item_meta_id = item.Meta_id,
        });
    }

    void TripOverGeese()
    {
        // Runs backwards, since RemoveAt shifts the later entries.
        for (int i = m_geese.Count - 1; i >= 0; i--)
        {
            (Creature bird, DateTime wakes) = m_geese[i];
            if (Now < wakes
                || Racers.FirstOrDefault(racer => racer is { Time: null, Entrant.IsHere: true }
                    && racer.Entrant.Avatar!.Position.DistanceTo(bird.Position) < GooseWidth) is not { } racer)
                continue;
            m_geese.RemoveAt(i);
            Zone.Remove(bird, RemoveType_e.Fade);
            // A shield prevents the debuff, but the goose is gone either way.
            if (Now >= racer.ShieldEnds)
                Server.Get<SkillBuffs>().Attach(racer.Entrant.Avatar!, racer.Entrant.Avatar!, m_rules.hit_debuff_meta_id);
        }
    }
}
