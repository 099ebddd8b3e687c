using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;
using ardo_msg_guild;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about territories.</summary>
sealed class TerritoriesReceiver : FeatureReceiver
{
    static GuildManager Guilds => GuildManager.Instance;

    void sa_territory_world_info(sa_territory_world_info answer)
    {
        Guilds.SetTerritorySchedule(answer.Schedule_info);
        if (answer.Infos is { } infos) MessageSender.Instance.TerritoryWorldInfo(infos);
    }

    void sa_territory_zone_info(sa_territory_zone_info answer) => MessageSender.Instance.TerritoryZoneInfo(answer.Infos ?? []);

    /// <summary>Requests the lists of bids and territories again, because a new bid changes the ranks of the other bids.</summary>
    void sa_territory_bid(sa_territory_bid answer)
    {
        if (Data.MetaTable.Instance.Get<territory_meta.territory_data>(answer.Territory_meta_id) is not { } row) return;
        NetworkManager.Instance?.cq_territory_bid_info(row.Zone_meta_id);
        NetworkManager.Instance?.cq_territory_world_info();
    }

    void sa_territory_bid_info(sa_territory_bid_info answer)
    {
        if (answer.Infos is { } bids) MessageSender.Instance.RefreshTerritoryBidInfo(answer.Territory_meta_id, bids, answer.Total_bid_money);
    }

    void sa_territory_facility_info(sa_territory_facility_info answer) =>
        MessageSender.Instance.TerritoryFacilityInfo(answer.Territory_meta_id, answer.Infos ?? []);

    void sa_territory_facility_enhance(sa_territory_facility_enhance answer)
    {
        MessageSender.Instance.TerritroyFacilityEnhance(answer.Territory_meta_id, answer.Infos ?? []);
        // The upgrade has used guild tokens, whose amount is part of the guild's data.
        NetworkManager.Instance?.cq_guild_info(Guilds.PCGuildDbId, GuildUI.ePAGE.InfoMain);
    }

    void sa_territory_joinable_info(sa_territory_joinable_info answer) => MessageSender.Instance.AllianceLodgmentJoinInfo(answer.Infos ?? []);

    /// <summary>Shows an empty list after a refusal, since the pages with this list are invisible until it arrives.</summary>
    void sa_territory_joinable_info_refused(ArdoPacket packet) => MessageSender.Instance.AllianceLodgmentJoinInfo([]);

    void sa_alliance_territory_info(sa_alliance_territory_info answer) => MessageSender.Instance.AllianceLodgmentInfo(answer.Infos ?? []);

    void sa_alliance_member_list(sa_alliance_member_list answer)
    {
        (Guilds.AllianceMembers, Guilds.AllianceMembersGuilds) = (answer.Members ?? [], answer.Guilds ?? []);
        MessageSender.Instance.GuildPageRefresh();
    }

    /// <summary>Shows the page with the known members after a refusal. It is invisible until their list arrives.</summary>
    void sa_alliance_member_list_refused(ArdoPacket packet) => MessageSender.Instance.GuildPageRefresh();

    void sa_territory_dungeon_list(sa_territory_dungeon_list answer)
    {
        Model<Guild>().SetTerritoryDungeons(answer.Infos ?? []);
        MessageSender.Instance.TerritoryDungeonList(answer.Infos ?? []);
    }

    void sa_territorywar_join(sa_territorywar_join answer) => Guilds.EnterTerritoryBattle(answer);

    void sn_territory_gameinfo_update(sn_territory_gameinfo_update notice)
    {
        // The notice may contain only what has changed.
        if (notice.Team_infos is { } teams) Guilds.SetTerritoryTeamInfos(teams);
        if (notice.Door_unit_ids is not null || notice.Tower_unit_ids is not null) Guilds.SetGatesAndTower(notice);
        if (notice.__isset.step) Guilds.SetTerritoryStep(notice.Step);
        MessageSender.Instance.GuildTerritoryUpdateGameInfo();
    }

    void sq_territory_alliance(sq_territory_alliance question) => MessageSender.Instance.GuildTerritoryReceiveAllience(question.Team_no, question.Team_id);

    void sa_territory_alliance(sa_territory_alliance answer) => MessageSender.Instance.GuildTerritoryAllienceResult(answer.Team_no, answer.Yes_no);

    void sa_territory_alliance_refused(ArdoPacket packet) => Guilds.EndAsking();
}
