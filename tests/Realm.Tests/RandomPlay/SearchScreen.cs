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

/// <summary>The search for other players for dungeons, matches and mini games.</summary>
sealed class SearchScreen(RandomPlayer player) : ScreenPart(player)
{
    const int Zones = 4;

    bool m_searches, m_isInvited, m_isAsked;
    int m_zone;

    public override IEnumerable<Deed> Deeds =>
    [
        new(2, () => new cq_matching_register { Zone_meta_id = Zone() }),
        new(2, Select),
        new(1, () => new cq_matching_cancel()),
        new(1, () => new cn_dungeon_cancel()),
        new(m_isInvited ? 30 : 0, () => Join(!Log.OneIn(4))),
        new(m_isAsked ? 30 : 0, Vote),
    ];

    public override void Prepare(Character character)
    {
        foreach (int key in Play.Game.Data.Rows<zone_data>().Keys.Select(zone => DungeonStep.Of(zone, Play.Game.Data)?.Step.Need_item_meta_id ?? 0).Distinct())
            if (key != 0)
                Play.Game.Inventory.Give(character, key, 500);
    }

    public override void Leave() => (m_searches, m_isInvited, m_isAsked) = (false, false, false);

    public override void Reconnect() => Leave();

    public override void Take(Record message)
    {
        switch (message)
        {
            case sq_party_ask_dungeon:
                m_isInvited = true;
                break;
            case sa_matching_register:
                m_searches = true;
                break;
            case sa_dungeon_select { Type: StartDungeonType_e.MatchingStart } answer:
                (m_searches, m_zone) = (true, answer.Zone_meta_id);
                if (answer.Party_match_member_count < 2)
                    Player.Send(new cq_matching_register { Zone_meta_id = m_zone });
                break;
            case sa_dungeon_select { Type: StartDungeonType_e.ZoneEnter } or sn_matching_gamestart:
                Player.MustEnter = true;
                break;
            case sn_party_ask_dungeon when m_searches:
                Player.Send(new cq_matching_register { Zone_meta_id = m_zone });
                break;
            case sn_matching_state state:
                m_isAsked = state.Teamstate == MatchingTeamState_e.Match;
                break;
            case sa_matching_cancel:
                Leave();
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        if (answer == Id_e.sa_matching_register)
            m_searches = false;
        else if (answer == Id_e.sa_matching_cancel)
            Leave();
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        avatar.Zone.Run is not null ? [] :
        [
            new("search", m_searches, Play.Game.Get<Matchmaking>().IsWaiting(character) || Play.Game.Get<Matchmaking>().IsGathering(character), Seconds: 14),
        ];

    /// <summary>Returns one of a few zones, so that the players meet.</summary>
    int Zone() => Log.Pick(Play.Game.Data.Rows<zone_data>().Keys.Order().Where(Play.Game.Get<Matchmaking>().Handles).Take(Zones));

    cq_dungeon_select Select() => Zone() is var zone
        ? new() { Zone_meta_id = zone, Dungeon_step_meta_id = Play.Game.Data.Find<zone_data>(zone)!.Step_meta_id } : new();

    ca_party_ask_dungeon Join(bool accept)
    {
        m_isInvited = false;
        m_searches &= accept;
        return new() { Answer = accept };
    }

    cq_matching_membervote Vote()
    {
        m_isAsked = false;
        return new() { Vote = Log.OneIn(5) ? MatchingTeamMemberVote_e.No : MatchingTeamMemberVote_e.Yes };
    }
}
