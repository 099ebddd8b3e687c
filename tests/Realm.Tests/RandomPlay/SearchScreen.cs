using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Matching;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using result_code;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The way into dungeons, matches and mini games: the choice, the question to the party's members, and the search for other players.</summary>
sealed class SearchScreen(RandomPlayer player) : ScreenPart(player)
{
    const int ZonesOfAKind = 2;

    Step m_step;
    int m_zone;
    bool m_isAsked, m_waits;

    enum Step { None, Chosen, Invited, PartyIsAsked, Searching }

    public override IEnumerable<Deed> Deeds =>
    [
        new(5, Choose),
        new(m_step < Step.PartyIsAsked ? 0 : 2, () => new cq_matching_cancel()),
        new(m_step < Step.Searching ? 0 : m_isAsked ? 30 : 3, () => new cq_matching_membervote
        {
            Vote = Log.OneIn(5) ? MatchingTeamMemberVote_e.No : MatchingTeamMemberVote_e.Yes,
        }),
    ];

    public override void Prepare(Character character)
    {
        foreach (int key in Play.Game.Data.Rows<zone_data>().Keys.Select(zone => DungeonStep.Of(zone, Play.Game.Data)?.Step.Need_item_meta_id ?? 0).Distinct())
            if (key != 0)
                Play.Game.Inventory.Give(character, key, 500);
    }

    public override void Leave()
    {
        // The search goes on in the next zone.
        if (m_step != Step.Searching)
            Forget();
    }

    public override void Reconnect() => Forget();

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_dungeon_select answer:
                Accept(answer);
                break;
            // The client declines by itself, since the search could end at any time.
            case sn_party_invited { Room_id: not 0 } when m_step == Step.Searching:
                Player.Send(Player.Part<QuestionScreen>().Answer(false)!);
                break;
            case sq_party_ask_dungeon question when Player.Part<PartyScreen>().Has(question.Pc_db_id):
                BeInvited();
                break;
            case sn_party_ask_dungeon { Pc_db_ids.Count: > 1 }:
                Player.Part<QuestionScreen>().Withdraw(Id_e.sq_party_ask_dungeon);
                break;
            case sa_matching_register or sn_matching_state { Teamstate: MatchingTeamState_e.Match or MatchingTeamState_e.MatchWait } when m_step != Step.None:
                (m_step, m_waits) = (Step.Searching, false);
                m_isAsked = message is sn_matching_state { Teamstate: MatchingTeamState_e.Match };
                // Only where the entry costs a key, the player is asked. Elsewhere the client answers by itself.
                if (m_isAsked && !Play.Game.Get<DungeonMatchmaking>().NeedsReadyCheck(Play.Game.Data.Find<zone_data>(m_zone)!))
                    Player.Send(new cq_matching_membervote { Vote = MatchingTeamMemberVote_e.Yes });
                break;
            // The realm hasn't answered the player's request yet, so this is about an older search.
            case sa_matching_cancel when m_step == Step.Chosen:
                break;
            case sa_matching_cancel:
                Player.Part<QuestionScreen>().Withdraw(Id_e.sq_party_ask_dungeon);
                Forget();
                break;
            case sn_matching_gamestart:
                Player.MustEnter = true;
                Forget();
                break;
            case ardo_msg_area.sa_zone_leave:
                Forget();
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        m_waits &= answer is not (Id_e.sa_dungeon_select or Id_e.sa_matching_register);
        bool isOver = reason is ResultCode_e.MATCHING_CANCEL or ResultCode_e.DUNGEON_USE_COUNT_OVER;
        if (isOver || (answer is Id_e.sa_matching_register or Id_e.sa_dungeon_select && m_step < Step.PartyIsAsked))
            Forget();
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) => avatar.Zone.Run is not null ? [] :
    [
        new("search", m_step != Step.None, Play.Game.Get<Matchmaking>().IsWaiting(character) || Play.Game.Get<Matchmaking>().IsGathering(character),
            Seconds: 14),
    ];

    void Forget() => (m_step, m_zone, m_isAsked, m_waits) = (Step.None, 0, false, false);

    /// <summary>Chooses a zone in its window, or a call for players in the chat. Whoever is invited to the same zone comes along.</summary>
    Record? Choose()
    {
        if (Zone() is not (not 0 and var zone))
            return null;
        if (m_step == Step.Invited && m_zone == zone && Player.Part<QuestionScreen>().Asks(Id_e.sq_party_ask_dungeon))
            return Player.Part<QuestionScreen>().Answer(true);
        // The client takes no input until the choice is answered.
        if (m_step > Step.Chosen || m_waits)
            return null;
        (m_step, m_zone, m_waits) = (Step.Chosen, zone, true);
        return Log.OneIn(4) && Play.Game.Get<Matchmaking>().Handles(zone) ? new cq_matching_register { Zone_meta_id = zone }
            : new cq_dungeon_select { Zone_meta_id = zone, Dungeon_step_meta_id = Play.Game.Data.Find<zone_data>(zone)!.Step_meta_id };
    }

    /// <summary>
    /// Returns one of a few zones of any kind that are open to the player, so that the players meet; 0 for none. They are others with each seed.
    /// </summary>
    int Zone() => Play.Game.Read(() =>
    {
        IEnumerable<zone_data> zones = Play.Game.Data.Rows<zone_data>().Values.OrderBy(zone => zone.Meta_id * 31L % (97 + Log.Seed));
        return Log.Pick(Log.Pick(zones.Where(IsOpen).GroupBy(zone => (zone.Type, IsAlone: !Play.Game.Get<Matchmaking>().Handles(zone.Meta_id))))
            ?.Take(ZonesOfAKind) ?? [])?.Meta_id ?? 0;
    });

    bool IsOpen(zone_data zone) => Play.Game.Get<Matchmaking>().Contents.Find(content => content.Handles(zone)) is { } content
        ? content.Problem(Player.Character, zone) is null
        : DungeonStep.Of(zone.Meta_id, Play.Game.Data) is { Kind.IsGarden: false, Dungeon.Type: not dungeon_meta.DungeonType_e.GuildDungeonRaid }
            && Play.Game.Get<Dungeons>().Problem(Player.Character, zone.Meta_id) is null;

    void Accept(sa_dungeon_select answer)
    {
        bool isMatch = answer.Type == StartDungeonType_e.MatchingStart;
        m_waits = false;
        if (m_step == Step.None && Player.Part<RunScreen>().IsOpen)
        {
            // The party goes on while the player still sees the result of the last run.
            Player.Send(new ardo_msg_area.cq_zone_leave());
            return;
        }
        if (isMatch && m_zone != answer.Zone_meta_id && m_step <= Step.Chosen)
            (m_step, m_zone) = (Step.Invited, answer.Zone_meta_id);
        if (m_step != Step.Chosen || m_zone != answer.Zone_meta_id)
            return;
        if (!isMatch)
        {
            Player.MustEnter = true;
            Forget();
        }
        else if (answer.Party_match_member_count > 1 && Player.Part<PartyScreen>().Count > 1)
            m_step = Step.PartyIsAsked;
        else
            Player.Send(new cq_matching_register { Zone_meta_id = m_zone });
    }

    void BeInvited()
    {
        if (m_step == Step.PartyIsAsked)
        {
            m_step = Step.Invited;
            Player.Send(new ca_party_ask_dungeon { Answer = true });
        }
        else if (Player.Part<RoomScreen>().IsOpen || Player.Part<RunScreen>().IsOpen)
            Player.Send(Answer(false));
        else
            Player.Part<QuestionScreen>().Ask(Id_e.sq_party_ask_dungeon, Answer);

        ca_party_ask_dungeon Answer(bool accept)
        {
            if (!accept && m_step == Step.Invited)
                Forget();
            return new() { Answer = accept };
        }
    }
}
