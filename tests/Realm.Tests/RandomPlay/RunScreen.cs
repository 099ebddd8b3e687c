/*
 * Tracks a player's current run by its step, whether a result has been shown, and a pending offer
 * of revival. Enter resets these for each zone and asks the realm whether the zone has a run; Take
 * then updates them from messages. Deeds reads them to decide what the player can do, and Compare
 * checks step and result against the realm's run. Falls and the end of a run aren't requests: they
 * go through Do, which acts on the avatar in the realm.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_dungeon;
using ardo_msg_guild;
using ardo_msg_minigame;
using ardo_msg_pvp;
using ardo_msg_territory;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Dungeons, matches and mini games: their steps and results, and the falls of the players, also outside.</summary>
sealed class RunScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Compared by order: ending the run is offered only from Started on.
    /// </summary>
    Event_Zone_Step_e m_step;
    bool m_hasResult;
    /// <summary>
    /// The Other_instant_id of the last offer of revival, which the answer sends back; 0 if none is
    /// pending.
    /// </summary>
    int m_helper;

    /// <summary>Whether the player is in a run.</summary>
    public bool IsOpen { get; private set; }

    SightScreen Sight => Player.Part<SightScreen>();

    /// <summary>
    /// Built anew at each read, so the numbers follow the current fields. A pending offer, for
    /// example, raises AnswerHelper from 0 to 20.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => Do("falls", Fall)),
        new(Sight.IsDead ? 15 : 0, () => Revive(Log.OneIn(3) ? ReviveType_e.Curr : ReviveType_e.Point)),
        new(2, () => new cq_zone_req_revival { Dest_instant_id = Sight.AnyOther(), Other_instant_id = Player.Unit }),
        new(m_helper == 0 ? 0 : 20, AnswerHelper),
        .. IsOpen ? (Deed[])
        [
            new(1, LoseLine),
            new(2, () => new cq_zone_leave()),
            new(1, () => new cn_dungeon_cancel()),
            new(m_step < Event_Zone_Step_e.Started ? 0 : 3, () => Do("ends the run", avatar => End(avatar.Zone.Run))),
            new(m_hasResult ? 2 : 0, () => new cq_dungeon_vote { Instantid = Sight.AnyOther() }),
        ] : [],
    ];

    public override void Prepare(Character character)
    {
        foreach (int stone in (int[])[Play.Game.Data.Config.revive.NormalReviveItemID, Play.Game.Data.Config.revive.WyrmholdXReviveItemID])
            Play.Game.Inventory.Give(character, stone, 20);
    }

    public override void Enter(CharacterInfo2 self)
    {
        (m_step, m_hasResult, m_helper) = (0, false, 0);
        // A player or avatar that isn't found counts as not being in a run.
        IsOpen = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Run is not null);
    }

    public override void Take(Record message)
    {
        // The last arm keeps the step, so unrelated messages don't disturb it. The colosseum's end
        // messages are mapped to Ended directly.
        m_step = message switch
        {
            sn_dungeon_state state => state.State,
            sn_minigame_state state => (Event_Zone_Step_e)state.State,
            sn_colosseum_free_for_all_update state => (Event_Zone_Step_e)state.Step,
            sn_colosseum_team_deathmatch_update state => (Event_Zone_Step_e)state.Step,
            sn_guildwar_freeforall_update state => state.Step,
            sn_territory_gameinfo_update state => state.Step,
            sn_colosseum_free_for_all_gameend or sn_colosseum_team_deathmatch_gameend or sn_colosseum_dualmatch_gameend => Event_Zone_Step_e.Ended,
            _ => m_step,
        };
        // Once set, the flag stays until the next Enter, whatever messages follow.
        m_hasResult |= message is sa_dungeon_complete or sn_minigame_complete;
        if (message is sa_zone_other_revival offer)
            m_helper = offer.Other_instant_id;
        // The client leaves when the realm has noted that the player gives up.
        if (message is sa_dungeon_cancel)
            Player.Send(new cq_zone_leave());
    }

    /// <summary>
    /// Outside a run, the only check is that no payment remains noted for a character whom the
    /// registry has in no run. In a run, a dungeon counts the character's own result and a mini
    /// game its Ended step. Other kinds compare the flag with itself, so they never differ.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) => avatar.Zone.Run is not { } run
        ? [new("price not refunded", character.Get<RunRegistry.RunPaymentState>().Zone != 0 && Play.Game.Get<RunRegistry>().Of(character) is null, false)] :
    [
        new("step of the run", m_step, run.Step),
        new("result of the run", m_hasResult, run switch
        {
            DungeonRun dungeon => dungeon.Members.Any(member => member.Character == character && member.Result is not null),
            MiniGame => run.Step == Event_Zone_Step_e.Ended,
            _ => m_hasResult,
        }),
    ];

    /// <summary>
    /// Returns null, as Do does, because there is no request to send.
    /// </summary>
    Record? LoseLine()
    {
        Player.LoseLine();
        return null;
    }

    /// <summary>Kills the character, except in mini games, where nobody can be hurt.</summary>
    void Fall(Avatar avatar)
    {
        // The avatars are sorted by id, so the pick doesn't depend on the zone's own order.
        if (avatar.Zone.Run is not MiniGame)
            HitResolver.Damage(avatar, Log.Pick(avatar.Zone.Avatars.OrderBy(other => other.Id))!, int.MaxValue);
    }

    /// <summary>
    /// Wins a dungeon about two times in three; otherwise, and for other runs, just ends it.
    /// Without a run only the note is made.
    /// </summary>
    void End(Run? run)
    {
        Play.Holdings.Note(Id_e.sn_guildwar_gameend);
        if (run is DungeonRun dungeon && !Log.OneIn(3))
            dungeon.Win();
        else
            run?.End();
    }

    Record AnswerHelper()
    {
        // Copied before the field is cleared, so that each offer is answered only once, by
        // cancelling or by accepting with the helper's id.
        int helper = m_helper;
        m_helper = 0;
        return Log.OneIn(3) ? new cq_zone_revival_cancel()
            : Revive(ReviveType_e.Other, helper);
    }

    /// <summary>
    /// The player's own unit is the one revived; helper stays 0 unless another player does it.
    /// </summary>
    cq_zone_revival Revive(ReviveType_e way, int helper = 0) => new() { Dest_instant_id = Player.Unit, Other_instant_id = helper, Type = (int)way };
}
