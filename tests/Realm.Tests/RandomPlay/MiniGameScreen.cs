using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_dungeon;
using ardo_msg_minigame;
using item_meta;
using minigame_meta;
using result_code;
using reward_meta;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>What all mini games have in common: the times at which they are open, the players with their points, the clock, and the prize.</summary>
sealed class MiniGameScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>The level from which a character may play. The players are so young that no other content is open to them.</summary>
    const int Level = 12;

    /// <summary>How many seconds the clock may be wrong.</summary>
    const int Tolerance = 2;

    readonly Dictionary<int, int> m_points = [];
    List<active_info> m_openings = [];
    (int Milliseconds, DateTime At)? m_time;
    minigame_player_rank_info? m_result;

    readonly PrizeCheck m_prize = player.Parts<MiniGameScreen>().FirstOrDefault()?.m_prize ?? new(player.Play);

    /// <summary>For how long the game has been running, as the client shows it.</summary>
    public TimeSpan Played => m_time is { } time ? Play.Game.Now - time.At + TimeSpan.FromMilliseconds(time.Milliseconds) : default;

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_dungeon_select_info { Type = AreaType_e.MiniGame }),
        // They have come to play, and don't look at a result for long.
        Player.Part<SearchScreen>().Deeds.First() with { Weight = Player.Part<RunScreen>().IsOpen ? 0 : 50 },
        new(m_result is null ? 0 : 50, () => new cq_zone_leave()),
    ];

    public override IEnumerable<DateTime> Appointments => m_openings.Select(opening => new DateTime(opening.Open_time, DateTimeKind.Utc))
        .Where(time => time > Play.Game.Now).Take(1);

    /// <summary>
    /// Gives the character a mount and perhaps a pet, without which some of the games can't be played. The game for those with pets is always open, and would
    /// keep all players from the others.
    /// </summary>
    public override void Prepare(Character character)
    {
        character.Level = Level;
        Play.Game.Inventory.Give(character, Any(ItemType_e.Vehicle), 1);
        if (!Log.OneIn(3))
            return;
        character.PetId = Play.Game.Accounts.NextId();
        Play.Game.Inventory.Give(character,
            new Item { Id = character.PetId, MetaId = Any(ItemType_e.PetDog, ItemType_e.PetCat), ReinforceLevel = 1, SubName = "Fido" });

        int Any(params ItemType_e[] types) => Log.Pick(Play.Game.Data.Rows<item_data>().Values
            .Where(row => types.Contains(row.Item_type) && row.Milestone < Milestone.M999).Select(row => row.Meta_id).Order());
    }

    public override void Begin() => Player.Send(new cq_dungeon_select_info { Type = AreaType_e.MiniGame });

    public override void Enter(CharacterInfo2 self)
    {
        m_points.Clear();
        (m_time, m_result) = (null, null);
        Play.Game.Do(() => m_prize.Enter(Player.Character, Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run as MiniGame));
    }

    public override void Wait() => Play.Game.Do(m_prize.Look);

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_dungeon_select_info answer:
                m_openings = [.. answer.Minigame_info.OrderBy(opening => opening.Open_time)];
                break;
            case sn_minigame_member_infos { Member_infos: var there }:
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
                m_time = (state.Play_time_ms, Play.Game.Now);
                break;
            case sn_minigame_complete { Rank_infos: var ranks }:
                Note(ranks);
                m_result = ranks.Find(rank => rank.Unit_id == Player.Unit);
                if (m_result is not null)
                    Play.Game.Do(() => m_prize.Check(PrizeOf((MiniGame)Play.Game.PlayerOf(Player.Character)!.Avatar!.Zone.Run!)));
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        yield return new("prize", m_prize.Problem, "", Seconds: 0);
        DateTime now = Play.Game.Now;
        foreach (active_info opening in m_openings.Where(opening => opening.Open_time <= now.Ticks && now.Ticks < opening.Close_time))
        {
            zone_data zone = Play.Game.Data.Find<zone_data>(opening.Event_zone_meta_id)!;
            yield return new($"opening of {zone.Meta_id}", Play.Game.Get<MiniGameSchedule>().Problem(character, zone) == ResultCode_e.MATCHING_REGISTER, false);
        }
        if (avatar.Zone.Run is not MiniGame game)
            yield break;
        if (game.Step == Event_Zone_Step_e.Started)
            yield return new("clock of the game", Math.Abs((Played - game.Passed).TotalSeconds) < Tolerance ? game.Passed : Played, game.Passed);
        if (game.Step < Event_Zone_Step_e.Ended)
        {
            yield return new("points in the game", Fact.Set(m_points),
                Fact.Set(game.Entrants.Where(entrant => entrant.IsKnown).Select(entrant => KeyValuePair.Create(entrant.UnitId, entrant.Points))), Seconds: 8);
        }
        else if (game.Of(avatar) is { } own)
            yield return new("place in the game", (m_result?.Rank, m_result?.Point), (own.Rank, own.Points));
    }

    void Note(List<minigame_player_rank_info> ranks)
    {
        foreach (minigame_player_rank_info rank in ranks.Where(rank => m_points.ContainsKey(rank.Unit_id)))
            m_points[rank.Unit_id] = rank.Point;
    }

    /// <summary>Returns what the window with the result shows.</summary>
    long PrizeOf(MiniGame game)
    {
        int value = game.Row.Type switch
        {
            minigame_type.pet => m_points.Values.Sum(),
            minigame_type.hide_seek => m_result!.Point,
            _ => m_result!.Rank,
        };
        int reward = game.Row.Rewards.Find(reward => value >= reward.Min_value && value <= reward.Max_value)?.Reward_meta_id ?? 0;
        return Play.Game.Data.Find<reward_data>(reward)?.Reward_type_value_list.Find(part => part.Type == RewardType_e.event_point)?.Value ?? 0;
    }
}
