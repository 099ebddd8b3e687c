using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

using skill_meta;
using unit_meta;

namespace Ardo;

/// <summary>A player who fights by hand with all skills has to be about as fast as auto-play, or faster.</summary>
public sealed class ManualPlaySpeedTests : FighterPlayer
{
    const int PART = 1011, LEVEL = 3, MEADOW = 21102001, FRIGHT = 10, TUSKER = 30102, MASKMONGER = 30302;
    const int FEWEST = 3, MOST = 12;
    const float PRESS = 0.18f, LONGEST = 120, LUCK = 1.1f, CLOSE = 0.1f, STUCK = 0.1f;

    static readonly string[][] s_ways = [["W"], ["W", "D"], ["D"], ["D", "S"], ["S"], ["S", "A"], ["A"], ["A", "W"]];

    /// <summary>An open spot without obstacles.</summary>
    static readonly Position s_middle = new(22, 0, -18, 0);

    static readonly (double X, double Z)[] s_around = [(-4, 3), (-5, 1), (-3, -1), (4, -3), (6, -2), (5, 1)];

    readonly Queue<(Vector3 Foe, float Radius)?> m_eyes = [];
    string[] m_held = [];
    Vector3 m_from;
    float m_busy;
    int m_ticks;

    protected override DisplayUIType_e Opened => DisplayUIType_e.Inventory;

    static PCController Pc => UnitManager.Instance!.PC!;

    static IEnumerable<UnitController> Foes => UnitManager.Instance!.Units
        .Where(unit => unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Monster && !unit.p_UnitState.IsDead());

    [Fact]
    public void Manual_play_is_as_fast_as_auto_play()
    {
        Character fighter = Come();
        List<float> hands = [], arrow = [];
        // Single hunts differ by chance, so more of them are compared while the result is close.
        while (hands.Count < FEWEST || (hands.Count < MOST && MathF.Abs((hands.Sum() / arrow.Sum()) - LUCK) < CLOSE))
        {
            arrow.Add(Hunt(fighter, () => { if (!AutoPlayManager.Instance.IsAuto) AutoPlayManager.Instance.PlayAuto(new BattleControllerData()); }));
            AutoPlayManager.Instance.StopAuto(bSave: false);
            hands.Add(Hunt(fighter, Act));
            Hold([]);
        }
        Assert.True(hands.Sum() <= arrow.Sum() * LUCK, $"By hand {string.Join(", ", hands)} s, by the arrow {string.Join(", ", arrow)} s");
    }

    /// <summary>
    /// A heavier hit has to shake the camera more, push the monster farther, and pause the animations of the character and the monster longer.
    /// </summary>
    [Fact]
    public void A_heavy_blow_is_felt_more_than_a_light_one()
    {
        Character fighter = Come();
        Gather(fighter, [(0, 1.6)]);
        (float Jolt, float Thrown, float Held) Feel(int pause)
        {
            UnitController foe = Foes.Single();
            Pc.p_UnitState.ChangeState(UnitState.eSTATE.Skill,
                new UnitState.SkillParam(SkillManager.Instance.GetNormalSkill(0)!, UnitSkill.E_PROCESS.ShotToFinish, Vector3.UnitZ), bForce: true);
            for (int begins = 0; begins < 3; begins++) Step();
            Pc.p_UnitCollider.OnNormalHit(new()
            {
                Event_type = action_meta.TimeLineEventType_e.EventCrash, Attack_range = 4, Attacked_state = BeAttacked_e.ATTACKED,
                Target_type = TargetType_e.Enemy,
                Hit_pause_time = pause,
            }, 0);
            Quaternion view = CameraHandler.Instance!.CamObj!.LocalRotation;
            (float jolt, float thrown, float held) = (new Vector2(view.X, view.Y).Length(), 0, 0);
            for (; Pc.p_UnitAnimation.IsAttackerPaused && foe.p_UnitAnimation.IsAttackerPaused; held += Frame)
            {
                Step();
                // The model begins to shake in the frame after the hit.
                thrown = Math.Max(thrown, foe.p_UnitParts!.Node.LocalPosition.Length());
            }
            for (int rest = 0; rest < 80; rest++) Step();
            return (jolt, thrown, held);
        }

        (float Jolt, float Thrown, float Held) light = Feel(40), heavy = Feel(110);
        Assert.True(light is { Jolt: > 0, Thrown: > 0, Held: > 0 } && heavy.Jolt > 2 * light.Jolt && heavy.Thrown > 2 * light.Thrown
            && heavy.Held > 2 * light.Held, $"light {light}, heavy {heavy}");
    }

    /// <summary>Four monsters hit the character in turn. A dodge that the player requests during the second hit has to lead out of the group.</summary>
    [Fact]
    public void Several_foes_hold_nobody_who_dodges()
    {
        Character fighter = Come();
        Go(fighter, avatar =>
        {
            avatar.Hp = avatar.MaxHp = 1_000_000;
            // The lessons about hits and dodges would stop the character.
            fighter.Get<GuideState>().Steps.UnionWith(["dash_guide01", "counter_guide01"]);
        });
        Gather(fighter, [(0, 2), (2, 0), (0, -2), (-2, 0)], MASKMONGER);
        Await("a hit", Pc.p_UnitState.IsStaggering);
        Await("he stands again", () => !Pc.p_UnitState.IsStaggering());
        Await("another hit", Pc.p_UnitState.IsStaggering);
        Vector3 from = Pc.p_Transform.Position;
        Press("LeftShift");
        float held = 0;
        for (; !Pc.p_UnitState.IsDodgeSkill() && held < 1; held += Frame) Step();
        Assert.InRange(held, 0, 0.5f);
        Await("he has dodged", () => !Pc.p_UnitState.IsDodgeSkill());
        Assert.True(Vector3.Distance(from, Pc.p_Transform.Position) > 2);
    }

    protected override void Grow(Character character) => Grow(character, LEVEL, 0, PART);

    Character Come()
    {
        Character fighter = Begin();
        Go(fighter, avatar => Travel.Send(avatar, MEADOW, StartPosition.Of(Realm.Game!.Data.Find<zone_meta.zone_data>(MEADOW)!)));
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        // Waits until no dialogue has been open for a second.
        for (int quiet = 0; quiet < 60; quiet++)
        {
            Step();
            if (!Ui.IsOpenUI(eUI_TYPE.Dialog)) continue;
            HearOut();
            quiet = 0;
        }
        return fighter;
    }

    void Go(Character fighter, Action<Avatar> how) => Realm.Game!.Do(() => how(Realm.Game.PlayerOf(fighter)!.Avatar!));

    /// <summary>Kills all monsters of the zone and spawns new ones at these positions.</summary>
    void Gather(Character fighter, (double X, double Z)[] foes, int kind = TUSKER)
    {
        Go(fighter, avatar =>
        {
            Zone zone = avatar.Zone;
            foreach (Creature foe in zone.Creatures.Where(foe => foe is { IsMonster: true, IsDead: false }).ToArray())
            {
                zone.Kill(foe);
                foe.Spawner.Returns.Clear();
            }
            avatar.Warp(s_middle);
            foreach ((double x, double z) in foes) zone.SpawnNear(kind, s_middle with { X = s_middle.X + x, Z = s_middle.Z + z }, 0);
        });
        Await("they are there", () => Foes.Count() == foes.Length && IsPlaying() && Foes.All(foe => foe.p_UnitParts is not null));
    }

    /// <summary>Returns the seconds that it takes to kill a group of monsters at the positions <see cref="s_around"/>.</summary>
    float Hunt(Character fighter, Action act)
    {
        Gather(fighter, s_around);
        float time = 0;
        for (; time < LONGEST && Foes.Any(); time += Frame)
        {
            act();
            Tick(fighter);
        }
        return time;
    }

    void Tick(Character fighter)
    {
        Step();
        // Keeps the character alive, and at the same level for all hunts.
        if (++m_ticks % 20 == 0) Go(fighter, avatar => (avatar.Hp, fighter.Exp) = (avatar.MaxHp, 0));
    }

    void Act()
    {
        UnitController? near = Foes.MinBy(foe => Vector3.Distance(foe.p_Transform.Position, Pc.p_Transform.Position));
        m_eyes.Enqueue(near is null ? null : (near.p_Transform.Position, (float)near.p_UnitData.UnitMetaData.Radius));
        if (m_eyes.Count <= FRIGHT) return;
        (Vector3 Foe, float Radius)? seen = m_eyes.Dequeue();
        if ((m_busy -= Frame) > 0 || seen is not { } foe) return;
        m_busy = PRESS;
        Vector3 here = Pc.p_Transform.Position;
        if (Vector3.Distance(here, foe.Foe) > 1.9f + foe.Radius)
        {
            // After a dodge, an attack on a distant monster becomes a lunge.
            if (Pc.p_UnitState.IsDodgeSkill()) Press("Space");
            else
            {
                // Runs sideways if an obstacle is in the way.
                bool stands = m_held.Length > 0 && Vector3.Distance(here, m_from) < STUCK;
                m_from = here;
                Hold(Keys(stands ? Vector3.Cross(Vector3.UnitY, foe.Foe - here) : foe.Foe - here));
                if (Vector3.Distance(here, foe.Foe) > 4.5f) Press("LeftShift");
            }
            return;
        }
        Hold([]);
        // A character that has just been hit can answer only with the normal attack.
        Press(Pc.p_UnitState.IsHitedState(bGuard: true) ? "Space" : Ready(2) ? "Three" : Ready(1) ? "Two" : Ready(0) ? "One" : "Space");
    }

    static bool Ready(int slot) => SkillManager.Instance.GetActiveSkill(Pc.getRelateActiveSkillOnSpirit(slot) ? 1 : 0, slot) is { } skill
        && skill.LevelLimit <= LEVEL && DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) <= 0;

    static string[] Keys(Vector3 way)
    {
        Vector3 stick = CameraHandler.Instance!.TurnToCamera(way);
        return s_ways[((int)MathF.Round(MathF.Atan2(stick.X, stick.Z) / (MathF.PI / 4)) + s_ways.Length) % s_ways.Length];
    }

    void Hold(string[] keys)
    {
        foreach (string key in m_held.Except(keys)) Devices.Key(key, down: false);
        foreach (string key in keys.Except(m_held)) Devices.Key(key, down: true);
        m_held = keys;
    }
}
