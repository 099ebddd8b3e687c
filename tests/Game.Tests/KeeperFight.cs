/*
 * Plays a fighter against one creature by pressing keys, deciding from what was visible some
 * frames earlier. Win and Fall both start with Meet, which brings the character before the keeper.
 * Win then calls Act once per frame: it stores a new Sight, takes out an old one and chooses
 * between fleeing, approaching, waiting and striking. Fall ignores the marked areas and strikes
 * until the character dies. Movement keys stay down between decisions, so they are changed only
 * through Hold, which remembers them.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.World;
using ardo_define;
using action_meta;

namespace Ardo;

/// <summary>Fights the first boss like a human player, with the keyboard only and a reaction time of a third of a second.</summary>
sealed class KeeperFight : FighterPlayer
{
    /// <summary>
    /// FRIGHT is the reaction time in frames: a Sight is used 13 frames after it was taken.
    /// </summary>
    const int KEEPER = 30105, PART = 1004, LEVEL = 7, MEADOW = 21102001, FRIGHT = 13;
    /// <summary>
    /// PRESS, LAST_MOMENT, SIP and LONGEST are seconds, and HURT is a share of full health. REACH
    /// is a distance to which the foe's radius is added.
    /// </summary>
    const float PRESS = 0.2f, REACH = 1.6f, LAST_MOMENT = 0.25f, HURT = 0.8f, SIP = 2, LONGEST = 480;

    /// <summary>The eight directions of the movement keys, clockwise from straight ahead.</summary>
    static readonly string[][] s_ways = [["W"], ["W", "D"], ["D"], ["D", "S"], ["S"], ["S", "A"], ["A"], ["A", "W"]];

    static readonly string[] s_strikes = ["One", "Space", "Space", "Two", "Space", "Space", "Three", "Space", "Space"];

    readonly Queue<Sight> m_eyes = [];
    string[] m_held = [];
    float m_busy, m_thirst;
    int m_strikes;

    /// <summary>What the player sees: the positions, the marked area of the next attack, and the seconds until it hits.</summary>
    readonly record struct Sight(Vector3 Foe, Vector3 Front, timeline_event? Ring, float Left);

    /// <summary>Seed for the realm's random numbers. With the same seed, a second fight would have the same luck.</summary>
    public int RealmSeed { get; init; } = 1;

    protected override DisplayUIType_e Opened => DisplayUIType_e.Inventory;

    static PCController Pc => UnitManager.Instance!.PC!;

    static UnitController? Keeper =>
        UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.Meta_id == KEEPER && !unit.p_UnitState.IsDead());

    /// <summary>Fights until one side is dead. Returns whether the player has won.</summary>
    public bool Win()
    {
        Meet();
        // Ends after 480 seconds at the latest. The keeper is then still alive, so Win returns
        // false.
        for (float passed = 0; passed < LONGEST && Keeper is { } foe && !Pc.p_UnitState.IsDead(); passed += Frame)
        {
            Act(foe);
            Step();
        }
        return Keeper is null && !Pc.p_UnitState.IsDead();
    }

    /// <summary>Attacks without dodging until the character is dead.</summary>
    public void Fall()
    {
        Meet();
        AwaitText("step aside");
        int frames = 0;
        Await("a fall", () =>
        {
            // Decides on every 20th check only, from the present positions and without the delay
            // of Act.
            if (++frames % 20 == 0 && Keeper is { } foe && !Pc.p_UnitState.IsDead())
            {
                Vector3 way = foe.p_Transform.Position - Pc.p_Transform.Position;
                if (way.Length() > REACH + foe.p_UnitData.UnitMetaData.Radius) Hold(Keys(way));
                else Strike();
            }
            return Pc.p_UnitState.IsDead();
        });
        AwaitText("Great blows light up");
    }

    protected override RealmSettings Set(RealmSettings settings) => settings with { Seed = RealmSeed };

    protected override void Grow(Character character) => Grow(character, LEVEL, 0, PART);

    void Meet()
    {
        Character fighter = Begin();
        // Two journeys are needed: the keeper's position is looked up among the creatures of the
        // avatar's zone, so he must be in the meadow before the second one.
        Go(fighter, avatar => Travel.Send(avatar, MEADOW, avatar.Position));
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        HearOut();
        Go(fighter, avatar => Travel.Send(avatar, MEADOW, Before(avatar.Zone.Creatures.First(foe => foe.Row.Meta_id == KEEPER).Position)));
        Await("the keeper", () => Keeper is not null);
    }

    static Position Before(Position keeper) => keeper with { Z = keeper.Z - 12 };

    void Go(Character fighter, Action<Avatar> how) => Realm.Game!.Do(() => how(Realm.Game.PlayerOf(fighter)!.Avatar!));

    void Act(UnitController foe)
    {
        // Must run each frame, even while he is busy, or the sights would no longer be evenly old.
        // The first 13 calls only fill the queue; the 14th takes out the first sight.
        m_eyes.Enqueue(Look(foe));
        if (m_eyes.Count <= FRIGHT) return;
        Sight seen = m_eyes.Dequeue();
        m_busy -= Frame;
        m_thirst -= Frame;
        if (m_busy > 0) return;
        m_busy = PRESS;
        // Drinking doesn't end the turn: he still moves or strikes in the same call.
        if (Pc.p_UnitData.HealthPercent < HURT && m_thirst < 0) Drink();
        Vector3 here = Pc.p_Transform.Position;
        float reach = REACH + (float)foe.p_UnitData.UnitMetaData.Radius;
        // Left is above 0 only if there is a Ring, which Lies needs, so this order of conditions
        // matters. Outside the area but out of reach, he waits for the blow instead of running
        // into it.
        if (seen.Left > 0 && Lies(seen, here)) Flee(seen, here);
        else if (Vector3.Distance(here, seen.Foe) > reach) Hold(seen.Left > 0 ? [] : Keys(seen.Foe - here));
        else Strike();
    }

    void Drink()
    {
        Press("E");
        m_thirst = SIP;
    }

    void Strike()
    {
        // Movement keys are released first, so that he stands while he strikes.
        Hold([]);
        Press(s_strikes[m_strikes++ % s_strikes.Length]);
    }

    /// <summary>Runs in the direction that leaves the marked area soonest, and dodges if there isn't enough time.</summary>
    void Flee(Sight seen, Vector3 here)
    {
        (Vector3 way, float time) = Enumerable.Range(0, s_ways.Length).Select(i => new Vector3(MathF.Sin(i * MathF.PI / 4), 0, MathF.Cos(i * MathF.PI / 4)))
            .Select(way => (Way: way, Time: TimeOut(seen, here, way))).MinBy(run => run.Time);
        Hold(Keys(way));
        // With 0.6 seconds left and 0.4 needed, 0.4 is more than 0.35, so he dodges.
        if (time > seen.Left - LAST_MOMENT) Press("LeftShift");
    }

    /// <summary>
    /// Tries positions a tenth of a second apart and gives up at about 3 seconds. The result is one
    /// step past the position that got out: free after 0.3 seconds gives 0.4.
    /// </summary>
    static float TimeOut(Sight seen, Vector3 here, Vector3 way)
    {
        float time = 0;
        for (Vector3 at = here; time < 3 && Lies(seen, at); time += 0.1f) at = here + (way * time * Pc.p_UnitData.p_MoveSpeed);
        return time;
    }

    static Sight Look(UnitController foe)
    {
        timeline_event? ring = foe.p_UnitState.IsSkill() ? foe.p_UnitAnimation.CurrrentAction?.Events?.Find(TimelineEvent.IsAttack) : null;
        // Animation frames count as 30 per second: an event at frame 45 seen at frame 15 is 1
        // second away. Once it has passed, Left is no longer positive.
        return new(foe.p_Transform.Position, foe.p_Transform.Forward, ring, ring is null ? 0 : (ring.Event_frame - foe.p_UnitAnimation.GetCurAniFrame()) / 30);
    }

    static bool Lies(Sight seen, Vector3 at)
    {
        Vector3 way = at - seen.Foe;
        // The offset from the foe is split into a part to its side and a part ahead of it, so the
        // area turns with the foe.
        return Wire.HitArea.Covers(seen.Ring!, Vector3.Dot(way, Vector3.Cross(Vector3.UnitY, seen.Front)), Vector3.Dot(way, seen.Front),
            Pc.p_UnitData.UnitMetaData.Radius);
    }

    static string[] Keys(Vector3 way)
    {
        Vector3 stick = CameraHandler.Instance!.TurnToCamera(way);
        // Rounds the angle to eighths of a circle; adding 8 keeps the index from being negative.
        // Straight left is -90 degrees, so -2 becomes 6, which is "A".
        return s_ways[((int)MathF.Round(MathF.Atan2(stick.X, stick.Z) / (MathF.PI / 4)) + s_ways.Length) % s_ways.Length];
    }

    void Hold(string[] keys)
    {
        // Only differences are sent: a key in both sets stays down without a break, and an empty
        // array releases everything.
        foreach (string key in m_held.Except(keys)) Devices.Key(key, down: false);
        foreach (string key in keys.Except(m_held)) Devices.Key(key, down: true);
        m_held = keys;
    }
}
