/*
 * Mirrors the guild's battle slots by ID and offers deeds to challenge other guilds, join a
 * running war and hit opponents in it. The list answer replaces the mirror, and updates change
 * single slots. Waiting wars also supply Appointments with their start times. For the comparison,
 * the server's wars are converted to the same BattleSlotInfo that the client receives.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_guild;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The guild's wars: challenges, the schedule and the fight.</summary>
sealed class GuildWarScreen(RandomPlayer player) : GuildPage(player)
{
    Dictionary<long, BattleSlotInfo> m_wars = [];

    /// <summary>
    /// Random.Next excludes its upper bound, so the start index runs from 1 to 4 and the type from
    /// 1 to 3. Joining has a weight of 0 unless a war is open, because the deed reads the ID of the
    /// war it picks.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] :
    [
        new(2, () => new cq_guildwar_challenge
        {
            Other_guild_db_id = Own.AnyGuild(), Start_time_index = Log.Random.Next(1, 5), Type = (GuildWarType_e)Log.Random.Next(1, 4),
        }),
        new(Open().Any() ? 15 : 0, () => new cq_guildwar_join { Battleslot_db_id = Log.Pick(Open())!.Battleslotinfo_db_id }),
        new(1, () => Log.OneIn(2) ? new cq_guildwar_battleslots { Guild_db_id = Own.Id } : new cq_guildwar_recommand_guilds { Count = 10 }),
        new(Player.Part<RunScreen>().IsOpen ? 20 : 0, () => Do("hits", Hit)),
    ];

    /// <summary>
    /// Start_time holds ticks in UTC; wars that are past waiting no longer count.
    /// </summary>
    public override IEnumerable<DateTime> Appointments => m_wars.Values.Where(war => war.Battle_slot_state == BattleSlotState_e.Wait)
        .OrderBy(war => war.Battleslotinfo_db_id).Select(war => new DateTime(war.Start_time, DateTimeKind.Utc));

    public override void Join(long guild) => Player.Send(new cq_guildwar_battleslots { Guild_db_id = guild });

    public override void Forget() => m_wars = [];

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_guildwar_battleslots answer when answer.Guild_db_id == Own.Id:
                m_wars = (answer.Battleslots ?? []).ToDictionary(war => war.Battleslotinfo_db_id);
                break;
            case sn_guildwar_battleslot_update { Battleslot: { Battleslotinfo_db_id: not 0 } war }:
                // An update replaces the slot as a whole. One in state EMPTY is just removed, so a
                // slot that the server has freed disappears from the mirror.
                m_wars.Remove(war.Battleslotinfo_db_id);
                if (war.Battle_slot_state != BattleSlotState_e.EMPTY)
                    m_wars[war.Battleslotinfo_db_id] = war;
                break;
            case sa_guildwar_join:
                Player.MustEnter = true;
                break;
            // The guild's data is requested again, so that Info reflects what the finished war
            // changed.
            case sn_guildwar_gameend:
                Own.Renew();
                break;
        }
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar)
    {
        GuildWarRequests requests = Play.Game.Get<GuildWarRequests>();
        // Info gives the war as this guild sees it, with its own points and the opponent's on the
        // right sides.
        yield return new("wars", Shown(m_wars.Values), Shown(Play.Game.Get<GuildWars>().Of(guild).Select(war => requests.Info(war, guild))), Seconds: 8);
    }

    /// <summary>
    /// Wars in state End or later are dropped on both sides, so it doesn't matter if one side still
    /// keeps a finished war.
    /// </summary>
    static string Shown(IEnumerable<BattleSlotInfo> wars) =>
        Fact.Set(wars.Where(war => war.Battle_slot_state < BattleSlotState_e.End)
            .Select(war => (war.Battleslotinfo_db_id, war.Battle_slot_state, war.Our_guild_point, war.Other_guild_point)));

    /// <summary>
    /// A war can be joined while it is loading or being fought, as long as its step comes before
    /// Ended.
    /// </summary>
    IEnumerable<BattleSlotInfo> Open() => m_wars.Values
        .Where(war => war is { Battle_slot_state: BattleSlotState_e.Load or BattleSlotState_e.Game, Guildwar_step: < Event_Zone_Step_e.Ended })
        .OrderBy(war => war.Battleslotinfo_db_id);

    /// <summary>Hits an opponent, often one of the players, or something that can be destroyed, such as a gate.</summary>
    void Hit(Avatar avatar)
    {
        Play.Holdings.Note(Id_e.sn_guildwar_gameend);
        // False sorts before true, so players come ahead of bots. Since just the first three
        // enemies are eligible, two living players and five bots leave the two players and one bot
        // to choose from.
        IEnumerable<Unit> people = avatar.Zone.Avatars.OrderBy(foe => foe.Player.IsBot).ThenBy(foe => foe.Id), things = avatar.Zone.Creatures;
        Unit? foe = Log.Pick((Log.OneIn(2) ? people : things).Where(foe => !foe.IsDead && avatar.IsEnemy(foe)).Take(3));
        // Outside a run the middle check yields null, which isn't true, so there is no hit. The
        // damage is at least 1 and, for a foe with more than 1 MaxHp, at most MaxHp - 1.
        if (foe is not null && !avatar.IsDead && avatar.Zone.Run?.AllowsHit(avatar, foe) == true)
            HitResolver.Damage(foe, avatar, Log.Random.Next(1, foe.MaxHp));
    }
}
