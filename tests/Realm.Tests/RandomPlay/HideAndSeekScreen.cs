using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_event;
using ardo_msg_minigame;
using minigame_meta;
using result_code;
using unit_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Hide-and-seek: hiders turn into things and back, and open lunch boxes; seekers peck and honk.</summary>
sealed class HideAndSeekScreen(RandomPlayer player) : MiniGameControls<HideAndSeek>(player)
{
    // In metres.
    const double Reach = 1.5, Beak = 1.2;
    const int Way = 8;

    const int Skills = 3;

    /// <summary>For how long the client ignores further presses of the button.</summary>
    static readonly TimeSpan s_answer = TimeSpan.FromSeconds(0.5);

    int m_thing, m_seekers, m_hiders;

    /// <summary>When the button was last pressed, and when it can turn the player into a thing again.</summary>
    DateTime m_pressed, m_ready;

    /// <summary>Whether the button could be used at the last press, and whether the player was a thing when the client last looked.</summary>
    bool m_wasReady, m_wasDisguised;

    protected override IEnumerable<Deed> Actions => IsHider ?
    [
        new(4, Press),
        new(2, () => GoTo(Look((_, own) => (Position?)Near(own.Avatar!.Position)), Reach)),
        // Whoever is a thing turns back first.
        new(2, () => IsDisguised ? Press() : Look((game, _) => Log.Pick(game.Zone.Creatures.Where(IsClosed).OrderBy(box => box.Id))) is { } box
            ? GoTo(box.Position, Reach, () => new cn_casting_gimmick_start { Gimmick_instant_id = box.Id }) : null),
    ] :
    // The client lets nobody seek until the others have hidden.
    Player.Part<MiniGameBoard>().Played.TotalMilliseconds < Rules.hide_seek_start_wait_time ? [] :
    [
        new(6, () => Look((game, own) => game.Hidden.MinBy(hider => hider.Avatar!.Position.DistanceTo(own.Avatar!.Position))?.Avatar!.Position) is { } hider
            ? GoTo(hider, Beak, () => ShootTransformed(0, hider)) : null),
        new(1, () => ShootTransformed(Log.Random.Next(Skills), default)),
    ];

    bool IsHider => Look((game, own) => game.Hidden.Contains(own));

    bool IsDisguised => Look((game, own) => game.IsDisguised(own));

    TimeSpan Pause => TimeSpan.FromMilliseconds(Rules.hide_seek_transfer_cooltime);

    GameConstants.HideAndSeek Rules => Play.Game.Data.Config.minigame.hideandseek;

    protected override void Open()
    {
        (m_thing, m_seekers, m_hiders) = (0, 0, 0);
        // After a restart, the client doesn't know how long the button can't be used yet.
        m_ready = Look((game, _) => game.Step == Event_Zone_Step_e.Started) ? Play.Game.Now + Pause : default;
    }

    public override void Take(Record message)
    {
        base.Take(message);
        if (message is sn_minigame_hidenseek_runner runner)
            m_thing = runner.Transform_meta_id;
        if (message is sn_minigame_hidenseek_score score)
            (m_seekers, m_hiders) = (score.Tagger_score, score.Runner_score);
    }

    public override void Wait()
    {
        base.Wait();
        if (!IsOn)
            return;
        bool isDisguised = IsDisguised;
        if (m_wasDisguised && !isDisguised)
            m_ready = Play.Game.Now + Pause;
        m_wasDisguised = isDisguised;
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        if (answer == Id_e.sa_minigame_hidenseek_hide && m_wasReady && IsHider && Look((game, _) => game.Step == Event_Zone_Step_e.Started))
            throw new RandomFault("disguise", $"{Player.User} presses in vain to turn into {m_thing}.");
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        if (!IsOn || avatar.Zone.Run is not HideAndSeek { Step: Event_Zone_Step_e.Started } game)
            yield break;
        int seekers = game.Entrants.Count(entrant => IsSeeker(game, entrant));
        if (game.Of(avatar) is { } own && IsSeeker(game, own))
            yield return new("counting", avatar.SpeedFactor == 0, !game.IsOn, Seconds: 2);
        yield return new("seekers and hiders", (m_seekers, m_hiders), (seekers, game.Entrants.Count(entrant => entrant.IsKnown) - seekers));
    }

    static bool IsSeeker(HideAndSeek game, MiniGamePlayer entrant) => game.Row.Transformations.Exists(row =>
        row.Transformation_type == MiniTransformationType_e.tagger && row.Transformation_unit_meta_id == game.TransformationOf(entrant));

    static bool IsClosed(Creature thing) => thing.Row.UnitType == UnitType_e.Gimmick
        && thing.Variables.GetValueOrDefault(SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Close;

    Position Near(Position here) => here with { X = here.X + Log.Random.Next(-Way, Way + 1), Z = here.Z + Log.Random.Next(-Way, Way + 1) };

    /// <summary>Presses the button that turns the player into a thing, or back. Some press it too early.</summary>
    cq_minigame_hidenseek_hide? Press()
    {
        if (Play.Game.Now - m_pressed < s_answer)
            return null;
        m_pressed = Play.Game.Now;
        bool isDisguised = IsDisguised;
        m_wasReady = isDisguised || Play.Game.Now >= m_ready;
        return !m_wasReady && !Log.OneIn(5) ? null : new() { Player_instant_id = Player.Unit, Transform_meta_id = isDisguised ? 0 : m_thing };
    }
}
