/*
 * Plays the territory part of a random game by keeping the knowledge a client would have and
 * acting on it. Take builds this knowledge from the server's messages, Deeds turns it into random
 * requests, and Compare sets it against the state of the server. The map is followed just from
 * OpenMap until Leave or Forget, and an alliance question from its arrival until Answer or Leave.
 * Choices are drawn from sorted lists with the random numbers of Log, so they don't depend on the
 * order of a dictionary.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using territory_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The territories: bids, battles, and the alliances that guilds form in a battle.</summary>
sealed class TerritoryScreen(RandomPlayer player) : GuildPage(player)
{
    /// <summary>The battles of the guild by zone.</summary>
    Dictionary<int, TerritoryBattleSlotInfo> m_battles = [];

    /// <summary>The territories on the map; null while the map is closed.</summary>
    Dictionary<int, territory_info>? m_map;

    /// <summary>The state of the battle in which the player is.</summary>
    sn_territory_gameinfo_update? m_fight;

    /// <summary>
    /// The last question about an alliance that has no answer yet. Take sets it, and a newer
    /// question replaces an older one.
    /// </summary>
    sq_territory_alliance? m_question;

    /// <summary>
    /// Without a guild there is nothing to do. The first number of a deed turns to 0 when its
    /// request has nothing to work on: Join needs an open battle, Answer a question, and the
    /// alliance request a team. Their code uses these values without a check, so the conditions
    /// here must stay as strict as the code behind them.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] :
    [
        new(1, OpenMap),
        new(1, () => Log.Random.Next(5) switch
        {
            0 => new cq_territory_zone_info { World_meta_id = 1 },
            1 => new cq_territory_joinable_info(),
            2 => new cq_territory_dungeon_list(),
            3 => new cq_territory_facility_info { Zone_meta_id = AnyZone() },
            _ => new cq_territory_troops_deployment_info { Zone_meta_id = AnyZone() },
        }),
        new(IsMaster && Own.Info?.Alliance_db_id > 0 ? 6 : 0, () => new cq_territory_bid { Zone_meta_id = AnyZone(), Money = Log.Random.Next(1, 6) * 5000 }),
        new(1, () => new cq_territory_facility_enhance { Zone_meta_id = AnyZone(), Facility_type = FacilityType.Door1 }),
        new(Open().Any() ? 15 : 0, Join),
        new(m_question is null ? 0 : 20, Answer),
        new(m_fight?.Team_infos is { Count: > 0 } ? 4 : 0, () => new cq_territory_alliance
        {
            Team_no = Log.Pick(m_fight!.Team_infos)!.Team_no, Alliance = !Log.OneIn(4),
        }),
    ];

    /// <summary>
    /// The starts of battles that still wait. Start_time counts ticks in UTC, and sorting by zone
    /// gives the same order whatever order the messages came in.
    /// </summary>
    public override IEnumerable<DateTime> Appointments =>
        m_battles.Values.Where(battle => battle.Battle_slot_state == BattleSlotState_e.Wait).OrderBy(battle => battle.Zone_meta_id)
            .Select(battle => new DateTime(battle.Start_time, DateTimeKind.Utc));

    // The list of battles is requested together with that of the wars.
    public override void Forget() => (m_battles, m_map) = ([], null);

    /// <summary>
    /// Keeps the battles, unlike Forget. With m_map null again, a map that arrives late is ignored
    /// by Take.
    /// </summary>
    public override void Leave() => (m_map, m_fight, m_question) = (null, null, null);

    public override void Take(Record message)
    {
        switch (message)
        {
            // The answer replaces the whole list, and one about another guild is ignored. A
            // missing list counts as empty. Two battles in the same zone would make ToDictionary
            // throw.
            case sa_guildwar_battleslots answer when answer.Guild_db_id == Own.Id:
                m_battles = (answer.Territory_battle_slots ?? []).ToDictionary(battle => battle.Zone_meta_id);
                break;
            // An update without a battle, or with a battle whose id is 0, changes nothing.
            case sn_guildwar_battleslot_update { Territory_battle_slot: { Battleslotinfo_db_id: not 0 } battle }:
                // Removing comes first, so that a slot which became EMPTY leaves no entry behind.
                // In other states the new battle takes the place of the old one.
                m_battles.Remove(battle.Zone_meta_id);
                if (battle.Battle_slot_state != BattleSlotState_e.EMPTY)
                    m_battles[battle.Zone_meta_id] = battle;
                break;
            // OpenMap stores an empty map before it asks, so this condition holds for its answer.
            case sa_territory_world_info { Infos: { } infos } when m_map is not null:
                m_map = infos.ToDictionary(territory => territory.Territory_meta_id);
                break;
            // The answer itself does not change the map. Asking for the map again brings the bid
            // rank that Compare looks at. The answer names a territory but the next request wants
            // a zone, hence the lookup.
            case sa_territory_bid answer:
                Player.Send(new cq_territory_bid_info { Zone_meta_id = Play.Game.Data.Find<territory_data>(answer.Territory_meta_id)!.Zone_meta_id });
                Player.Send(new cq_territory_world_info());
                break;
            case sa_territorywar_join:
                Player.MustEnter = true;
                break;
            case sn_territory_gameinfo_update update:
                m_fight = update;
                break;
            case sq_territory_alliance question:
                m_question = question;
                break;
        }
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar)
    {
        TerritoryRequests requests = Play.Game.Get<TerritoryRequests>();
        yield return new("territory battles", Shown(m_battles.Values), Shown(requests.SlotsOf(guild)));
        // Both sides go through the guilds that the client knows, so this fact is about the team
        // number of each of them. Before the first update of the battle, both sides are empty.
        if (avatar.Zone.Run is TerritoryWarRun run)
            yield return new("battle teams", Fact.Set((m_fight?.Team_infos ?? []).Select(team => (team.Guild_db_id, team.Team_no))),
                Fact.Set((m_fight?.Team_infos ?? []).Select(team => (team.Guild_db_id, run.TeamOf(team.Guild_db_id)))));
        if (m_map is not null)
            yield return new("territories", Shown(m_map.Values), Shown(requests.Map(avatar.Player).Infos));
    }

    // A guild that has fought in a battle may be disbanded afterwards. The client then still knows it.
    static string Shown(IEnumerable<TerritoryBattleSlotInfo> battles) => Fact.Set(battles.Select(battle => (battle.Zone_meta_id, battle.Battleslotinfo_db_id,
        battle.Battle_slot_state, Attackers: battle.Battle_slot_state == BattleSlotState_e.End ? ""
            : Fact.Set((battle.Attack_guild_infos ?? []).Select(side => side.Guild_info?.Db_id)))));

    /// <summary>
    /// Reduces a territory to its id, owner and bid rank; differences in other fields don't show up
    /// in the comparison.
    /// </summary>
    static string Shown(IEnumerable<territory_info> territories) =>
        Fact.Set(territories.Select(territory => (territory.Territory_meta_id, territory.Owner_guild_db_id, territory.Alliance_bid_rank)));

    /// <summary>
    /// Battles that can be joined: loading or running, and with a step before Ended. The comparison
    /// relies on the numeric order of the steps.
    /// </summary>
    IEnumerable<TerritoryBattleSlotInfo> Open() => m_battles.Values
        .Where(battle => battle is { Battle_slot_state: BattleSlotState_e.Load or BattleSlotState_e.Game, Guildwar_step: < Event_Zone_Step_e.Ended })
        .OrderBy(battle => battle.Zone_meta_id);

    /// <summary>
    /// Returns the zone of a random territory, which is another number than the Meta_id used for
    /// sorting. The data needs at least one territory.
    /// </summary>
    int AnyZone() => Log.Pick(Play.Game.Data.Rows<territory_data>().Values.OrderBy(territory => territory.Meta_id))!.Zone_meta_id;

    /// <summary>Enters a battle from the map or from the guild's list of battles.</summary>
    Record Join() => Log.Pick(Open()) is var battle && Log.OneIn(2) ? new cq_territorywar_join { Territorywar_zone_meta_id = battle!.Zone_meta_id }
        : new cq_guildwar_join { Is_territorywar = true, Battleslot_db_id = battle!.Battleslotinfo_db_id };

    /// <summary>
    /// Needs a question, which the weight in Deeds ensures. It is cleared here so that it is
    /// answered once. OneIn(4) is true for one call in four, so three answers in four are yes.
    /// </summary>
    ca_territory_alliance Answer()
    {
        sq_territory_alliance question = m_question!;
        m_question = null;
        return new() { Team_no = question.Team_no, Team_id = question.Team_id, Yes_no = !Log.OneIn(4) };
    }

    Record OpenMap()
    {
        // Empty, not null: null means closed, and Take would drop the answer to the request below.
        m_map = [];
        return new cq_territory_world_info();
    }
}
