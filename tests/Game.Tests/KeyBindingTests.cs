/*
 * Plays one long session in a running client, where a key press is followed by a wait for what it
 * changes: first travel, then running and the camera, windows, posture, riding and chat, and last
 * dodging, drinking and attacks. The test changes the realm through Realm.Game.Do and then waits
 * until the client shows the result, because the two don't change at the same moment. The attack
 * loop and RunFrame share m_foe: once a foe is chosen, the character's health is topped up after
 * each frame.
 */
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>Presses each key that the tutorials mention and checks its effect.</summary>
public sealed class KeyBindingTests : FighterPlayer
{
    const int MEADOW = 21102001, STAG = 30000101;
    /// <summary>
    /// Distance along X at which the character is put next to a foe. The wait that follows allows
    /// twice as much, 3, so that the foe may move a little.
    /// </summary>
    const float BESIDE = 1.5f;

    Character m_who = null!;
    /// <summary>
    /// Null until the attacks begin. RunFrame leaves the health alone while it is null, so the step
    /// that halves the health for the drink isn't disturbed.
    /// </summary>
    Creature? m_foe;

    static PCController Pc => UnitManager.Instance!.PC!;

    static Vector3 Here => Pc.p_Transform.Position;

    static Vector3 View => CameraHandler.Instance!.MainCamera!.Node.Forward;

    Avatar Own => Realm.Game!.PlayerOf(m_who)!.Avatar!;

    [Fact]
    public void Each_key_does_what_the_guide_says()
    {
        m_who = Begin();
        Realm.Game!.Do(() =>
        {
            Realm.Game.Inventory.Give(m_who, STAG, 1);
            Travel.Send(Own, MEADOW, StartPosition.Of(Realm.Game.Data.Find<zone_meta.zone_data>(MEADOW)!));
        });
        Await("the meadow", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == MEADOW && IsPlaying());
        Await("the stag", () => VehicleManager.GetEquipVehicle(out _));

        foreach ((string ahead, string back) in ((string, string)[])[("W", "S"), ("A", "D")])
        {
            // Run returns directions of length one, so their dot product is the cosine of the
            // angle between them: -1 for exactly opposite ways, and below -0.5 for more than 120
            // degrees. The left call runs first, so the character goes ahead and then back.
            Vector3 there = Run(ahead), andBack = Run(back);
            Assert.True(Vector3.Dot(there, andBack) < -0.5f, $"{ahead} runs {there}, {back} {andBack}");
        }
        Vector3 view = View;
        Hold("Left");
        // A cosine of 0.98 is an angle of about 11 degrees, so a slight drift of the camera
        // doesn't count as a turn.
        Assert.True(Vector3.Dot(view, View) < 0.98f, "the arrows turn the view");
        Press("C");
        // The camera's height is taken out of its direction, since the character's own direction
        // is compared on the ground only. Above 0.95 the two differ by less than about 18 degrees.
        Await("she looks ahead", () => Vector3.Dot(Vector3.Normalize(View with { Y = 0 }), Pc.p_Transform.Forward) > 0.95f);
        float far = CameraHandler.Instance!.FollowCameraBackDistance();
        Devices.TurnWheel(2);
        Await("the wheel moves the view", () => MathF.Abs(CameraHandler.Instance.FollowCameraBackDistance() - far) > 0.1f);

        foreach ((string key, eUI_TYPE window) in ((string, eUI_TYPE)[])[("B", eUI_TYPE.Inventory), ("T", eUI_TYPE.Skill), ("M", eUI_TYPE.WorldMap)])
        {
            Press(key);
            Await($"{window}", () => Ui.IsOpenUI(window) && !IsGuided());
            // A lesson may start a moment after its window has opened. The second wait lets it end
            // before the key is pressed again to close the window.
            Pass(1);
            Await("no lesson that has begun late", () => !IsGuided());
            Press(key);
            Await($"no {window}", () => !Ui.IsOpenUI(window));
        }
        Press("X");
        Await("she sits", () => Pc.p_UnitState.IsStaySeated());
        Press("X");
        Await("she stands", () => Pc.p_UnitState.IsIdle());
        Press("V");
        Await("she rides", () => Pc.p_UnitData.IsVehicle());
        Press("V");
        Await("she walks", () => !Pc.p_UnitData.IsVehicle());
        Press("Enter");
        Type("Is there soup?");
        Press("Enter");
        AwaitText("Is there soup?");
        // While the chat still takes the input, the next keys would be written as text instead of
        // moving the character.
        Await("the keys are hers again", () => !Engine.Input.Writing);

        // Dodging and drinking come before the attacks, since killing monsters completes a quest, whose dialogue would take the keys.
        Vector3 from = Here;
        Press("LeftShift");
        Await("she dodges", () => Vector3.Distance(from, Here) > 1);
        int draughts = 0;
        // Counts the pieces of all items together, so one potion less is enough to show: 12 pieces
        // become 11.
        Realm.Game.Do(() => (Own.Hp, draughts) = (Own.MaxHp / 2, m_who.Items.Sum(item => item.Count)));
        Press("E");
        Await("she drinks", () => m_who.Items.Sum(item => item.Count) < draughts);

        foreach (string key in (string[])["Space", "One", "Two", "Three", "R"])
        {
            bool hurt = false;
            int frames = 0;
            Realm.Game.Do(() =>
            {
                // Full health is required because the strike is judged by health below the
                // maximum. A foe wounded by the previous key would pass at once. The lowest id
                // makes the choice repeatable.
                m_foe = Own.Zone.Creatures.Where(foe => foe is { IsMonster: true, IsDead: false } && foe.Hp == foe.MaxHp).MinBy(foe => foe.Id);
                Own.Warp(m_foe!.Position with { X = m_foe.Position.X + BESIDE });
            });
            Await("the foe", () => UnitManager.Instance!.GetUnit(m_foe!.Id) is { } foe
                && Vector3.Distance(foe.p_Transform.Position, Here) < 2 * BESIDE);
            Await($"{key} strikes {m_foe!.Row.Meta_id}", () =>
            {
                // The monster may step aside, so the key is pressed again once a second.
                if (frames++ % 60 == 0) Press(key);
                // Once set, hurt stays true for this key, so a wound seen in one check counts even
                // if the foe heals before the next.
                Realm.Game.Do(() => hurt |= m_foe!.Hp < m_foe.MaxHp);
                return hurt;
            });
            // A key pressed during the previous blow could be lost, so the next round begins only
            // when the character is idle.
            Await("the end of the blow", () => Pc.p_UnitState.IsIdle());
        }
    }

    /// <summary>
    /// Raises health to half of the maximum but never lowers it: 30 of 100 becomes 50, while 80
    /// stays 80.
    /// </summary>
    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        // Keeps the character alive.
        if (m_foe is not null) Realm.Game!.Do(() => Own.Hp = Math.Max(Own.Hp, Own.MaxHp / 2));
    }

    Vector3 Run(string key)
    {
        Vector3 from = Here;
        Hold(key);
        return Vector3.Normalize(Here - from);
    }

    /// <summary>
    /// The pause after the release lets the movement end, so that the next measurement starts from
    /// a standing character.
    /// </summary>
    void Hold(string key)
    {
        Devices.Key(key, down: true);
        Pass(0.5f);
        Devices.Key(key, down: false);
        Pass(0.5f);
    }
}
