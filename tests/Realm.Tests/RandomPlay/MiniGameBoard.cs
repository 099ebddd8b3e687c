/*
 * Follows a mini game through its messages and compares points, clock, place and prize with the
 * game on the server. The base class decides in Enter whether the screens open anew and then calls
 * Open, which clears the points, the time and the result; they survive a reconnect to the same
 * game. Take fills them again, and the members have to be known before their points, because Note
 * skips units that aren't in m_points. When the game is complete, the prize worked out from the
 * result goes to a PrizeCheck.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_minigame;
using minigame_meta;
using reward_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>What the boards of all mini games show: the players with their points, the clock, and at the end the places and the prize.</summary>
sealed class MiniGameBoard(RandomPlayer player) : MiniGameControls<MiniGame>(player)
{
    /// <summary>How many seconds the clock may be wrong.</summary>
    const int Tolerance = 2;

    /// <summary>
    /// Maps the Unit_id of each member to the points shown.
    /// </summary>
    readonly Dictionary<int, int> m_points = [];
    /// <summary>
    /// Reuses the checker of a board that the player already has, so that its state is shared; a
    /// new one is made only if there is none.
    /// </summary>
    readonly PrizeCheck m_prize = player.Parts<MiniGameBoard>().FirstOrDefault()?.m_prize ?? new(player.Play);
    (int Milliseconds, DateTime At)? m_time;
    /// <summary>
    /// Stays null until the game is complete, and also then if the player isn't among the ranks.
    /// Once it is set, Deeds lets the player leave.
    /// </summary>
    minigame_player_rank_info? m_result;

    /// <summary>For how long the game has been running, as the client shows it.</summary>
    public TimeSpan Played => m_time is { } time ? Play.Game.Now - time.At + TimeSpan.FromMilliseconds(time.Milliseconds) : default;

    /// <summary>Nobody looks at the result for long.</summary>
    public override IEnumerable<Deed> Deeds => [new(m_result is null ? 0 : 50, () => new cq_zone_leave())];

    public override void Enter(CharacterInfo2 self)
    {
        // Comes first, since it may call Open. The checker below is also told about zones without
        // a mini game, for which it gets null.
        base.Enter(self);
        Play.Game.Do(() => m_prize.Enter(Player.Character, Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run as MiniGame));
    }

    /// <summary>
    /// Replaces the base method, which only serves an aim set by GoTo; this class sets none.
    /// </summary>
    public override void Wait() => Play.Game.Do(m_prize.Look);

    public override void Take(Record message)
    {
        base.Take(message);
        switch (message)
        {
            case sn_minigame_member_infos { Member_infos: var there }:
                // ToArray finishes reading the keys before entries are removed. Known members keep
                // their points and new ones start at 0: with points {7: 3, 8: 1} and members 7 and
                // 9, the result is {7: 3, 9: 0}.
                foreach (int gone in m_points.Keys.Except(there.Select(member => member.Unit_id)).ToArray())
                    m_points.Remove(gone);
                there.ForEach(member => m_points.TryAdd(member.Unit_id, 0));
                break;
            case sn_minigame_rank_infos { Rank_infos: var ranks }:
                Note(ranks);
                break;
            case sn_minigame_hidenseek_score { Rank_infos: var ranks }:
                Note(ranks);
                break;
            case sn_minigame_state { State: (int)Event_Zone_Step_e.Started } state:
                // The time of arrival is kept as well, so that Played can count on from it: 4000
                // ms received 3 seconds ago give 7 seconds.
                m_time = (state.Play_time_ms, Play.Game.Now);
                break;
            case sn_minigame_complete { Rank_infos: var ranks }:
                // Has to run before the prize is checked, because PrizeOf adds up m_points for the
                // pet game.
                Note(ranks);
                m_result = ranks.Find(rank => rank.Unit_id == Player.Unit);
                // Whoever has left in this moment no longer sees the result.
                if (m_result is not null && Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run as MiniGame) is { } game)
                    Play.Game.Do(() => m_prize.Check(PrizeOf(game)));
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // Comes before the test for a game, so that a wrong prize is also reported after the
        // player has left.
        yield return new("prize", m_prize.Problem, "", Seconds: 0);
        if (avatar.Zone.Run is not MiniGame game)
            yield break;
        // Within the tolerance the server's time stands on both sides, so the fact matches
        // exactly. With 60 seconds passed, a clock at 61.5 is accepted, but one at 62 is reported
        // as it is.
        if (game.Step == Event_Zone_Step_e.Started)
            yield return new("clock of the game", Math.Abs((Played - game.Passed).TotalSeconds) < Tolerance ? game.Passed : Played, game.Passed);
        // Relies on the order of the steps: before Ended the points of all known entrants are
        // compared, and from then on only the player's own place and points.
        if (game.Step < Event_Zone_Step_e.Ended)
        {
            yield return new("points in the game", Fact.Set(m_points),
                Fact.Set(game.Entrants.Where(entrant => entrant.IsKnown).Select(entrant => KeyValuePair.Create(entrant.UnitId, entrant.Points))), Seconds: 8);
        }
        else if (game.Of(avatar) is { } own)
            yield return new("place in the game", (m_result?.Rank, m_result?.Point), (own.Rank, own.Points));
    }

    protected override void Open()
    {
        m_points.Clear();
        (m_time, m_result) = (null, null);
    }

    void Note(List<minigame_player_rank_info> ranks)
    {
        // Skipping unknown units keeps players who have left from coming back into the list.
        foreach (minigame_player_rank_info rank in ranks.Where(rank => m_points.ContainsKey(rank.Unit_id)))
            m_points[rank.Unit_id] = rank.Point;
    }

    /// <summary>Returns what the window with the result shows.</summary>
    long PrizeOf(MiniGame game)
    {
        // The pet game counts the points of all players together, hide_seek the player's own
        // points, and other games the rank. The last two need m_result, which Take checks before
        // the call.
        int value = game.Row.Type switch
        {
            minigame_type.pet => m_points.Values.Sum(),
            minigame_type.hide_seek => m_result!.Point,
            _ => m_result!.Rank,
        };
        // Both bounds belong to the range: with ranges 1 to 1 and 2 to 3, rank 3 finds the second.
        // A value outside all ranges gives reward id 0.
        int reward = game.Row.Rewards.Find(reward => value >= reward.Min_value && value <= reward.Max_value)?.Reward_meta_id ?? 0;
        // A reward without a row, or without a part of type event_point, counts as 0.
        return Play.Game.Data.Find<reward_data>(reward)?.Reward_type_value_list.Find(part => part.Type == RewardType_e.event_point)?.Value ?? 0;
    }
}
