using Ardo.Realm.MiniGames;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_minigame;
using ardo_msg_skill;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The screen of a mini game, and what the player can do there. The character first goes to where something can be done.</summary>
abstract class MiniGameControls<T>(RandomPlayer player) : ScreenPart(player) where T : MiniGame
{
    /// <summary>How much more often than other things players do what the game is about.</summary>
    const int Eagerness = 50;

    const int LineLost = 15;

    Event_Zone_Step_e m_step;

    /// <summary>The game for which the client has opened its screens; null for none, or for a game of another kind.</summary>
    T? m_game;

    /// <summary>Whether the connection was lost since the player entered the zone.</summary>
    bool m_isBack;

    /// <summary>Where the character is going, and what the player does as soon as it is near enough.</summary>
    (Position Place, double Reach, Func<Record?> Deed)? m_aim;

    public override IEnumerable<Deed> Deeds => !IsOn ? []
        : [.. Actions.Select(deed => deed with { Weight = deed.Weight * Eagerness }), new(LineLost, LoseLine)];

    public override bool IsMissed => m_game is not null;

    /// <summary>What the player can do while the game runs.</summary>
    protected virtual IEnumerable<Deed> Actions => [];

    /// <summary>Whether the player is in this game, and it has begun.</summary>
    protected bool IsOn => m_game is not null && m_step == Event_Zone_Step_e.Started;

    public override void Enter(CharacterInfo2 self)
    {
        T? game = Look((game, _) => game);
        // After a lost connection, the client goes on with the screens that are open.
        bool goesOn = m_isBack && game is not null && game == m_game;
        (m_game, m_isBack) = (game, false);
        if (goesOn)
            return;
        (m_step, m_aim) = (default, null);
        Open();
    }

    public override void Leave() => m_game = null;

    public override void Reconnect() => m_isBack = true;

    public override void Take(Record message)
    {
        if (m_game is not null && message is sn_minigame_state state)
            m_step = (Event_Zone_Step_e)state.State;
    }

    public override void Wait()
    {
        if (!IsOn || m_aim is not { } aim || Look((_, own) => own.Avatar!.Position.DistanceTo(aim.Place) > aim.Reach))
            return;
        m_aim = null;
        if (aim.Deed() is { } request)
            Player.Send(request);
    }

    /// <summary>Called when the client opens the screens of a game, or of a zone without one, to forget the last game.</summary>
    protected virtual void Open()
    {
    }

    /// <summary>Returns something about the game; the default value if the player isn't in this game.</summary>
    protected TFound? Look<TFound>(Func<T, MiniGamePlayer, TFound?> find) => Play.Game.Read(() =>
        Play.Game.PlayerOf(Player.Character)?.Avatar is { Zone.Run: T game } avatar && game.Of(avatar) is { } own ? find(game, own) : default);

    /// <summary>Goes to a place, and does something there.</summary>
    protected cn_zone_move_unit? GoTo(Position? place, double reach, Func<Record?>? deed = null)
    {
        if (place is not { } goal)
            return null;
        m_aim = (goal, reach, deed ?? (() => null));
        return new() { Dest_x = goal.X, Dest_y = goal.Y, Dest_z = goal.Z };
    }

    /// <summary>Uses a skill in the direction of a place.</summary>
    protected cn_skill_shot? Shoot(int skill, Position at)
    {
        Position here = Look((_, own) => own.Avatar!.Position);
        return skill == 0 ? null : new()
        {
            Skill_meta_id = skill, Src_angle = here.AngleTo(at), Src_x = here.X, Src_y = here.Y, Src_z = here.Z, Dst_x = here.X, Dst_y = here.Y, Dst_z = here.Z,
        };
    }

    /// <summary>Uses a skill of the unit into which the game has transformed the player.</summary>
    protected cn_skill_shot? ShootTransformed(int number, Position at) =>
        Shoot(Look((_, own) => Transformations.SkillsOf(Transformations.Of(own.Avatar!), Play.Game.Data).ElementAtOrDefault(number)), at);

    Record? LoseLine()
    {
        Player.LoseLineUnnoticed();
        return null;
    }
}
