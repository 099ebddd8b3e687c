/*
 * Plays through the life of guilds and alliances on a running realm: founding, membership, gifts,
 * storage, quests, shops, rankings, seasons and the end of a guild. Anna's client comes from the
 * base class, and the tests log in further players as they need them. Ask and Refused send a
 * request and check its answer, while Expect reads what the server sends on its own, so old
 * messages are often dropped with Forget before an event is awaited. Found, Join and Enrich change
 * the server's state directly and skip the costs and conditions of the matching requests. Several
 * tests move the clock or restart the realm to see that daily limits, rewards and saved data
 * survive it.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_define;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_guild;
using ardo_msg_quest;
using ardo_msg_rank;
using money_meta;
using npc_meta;
using rank_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Guilds from founding to disbanding, tested with real client connections.</summary>
public sealed class GuildTests() : OnePlayerTests(GuildWorld.Make())
{
    [Fact]
    public void Who_is_invited_decides_for_himself()
    {
        using TestClient boris = Play("Boris"), carla = Play("Carla");
        long guild = Found("Anna", "Lamplighters"), boriss = Find("Boris").Id, carlas = Find("Carla").Id;
        Assert.Equal(ResultCode_e.GUILD_NOT_MEMBER, boris.Refused<sa_guild_join_invite>(new cq_guild_join_invite { Friend_pc_db_id = carlas }));
        // No character has the id 77, so the invitation fails before anyone could be asked.
        Assert.Equal(ResultCode_e.GUILD_PLAYER_NOT_FOUND, m_anna.Refused<sa_guild_join_invite>(new cq_guild_join_invite { Friend_pc_db_id = 77 }));

        // Accepting has no effect for a player who wasn't invited.
        carla.Send(new ca_guild_join_invite { Guild_db_id = guild, Yesno = true });
        // Boris first declines and then accepts, which also shows that a refusal doesn't prevent a
        // second invitation.
        foreach ((TestClient whom, long id, bool yes) in new[] { (boris, boriss, false), (boris, boriss, true) })
        {
            Assert.Equal("Boris", m_anna.Ask<sa_guild_command_result>(new cq_guild_join_invite { Friend_pc_db_id = id }).Str);
            Assert.Equal("Lamplighters", whom.Expect<sq_guild_join_invite>().Guild_name);
            // The server drops unused guilds from memory and loads them again.
            GC.Collect();
            whom.Send(new ca_guild_join_invite { Guild_db_id = guild, Yesno = yes });
            // The pattern binds one message, so that both of its values can be compared. Two calls
            // of Expect would consume two messages.
            Assert.Equal((yes, "Boris"), m_anna.Expect<sa_guild_join_invite>() is { } answer ? (answer.Yesno, answer.Join_user_name) : default);
        }
        // Carla is missing, so the acceptance she sent without an invitation had no effect.
        Assert.Equal(["Anna", "Boris"], Guild(guild).Members.Select(member => member.Name));

        // A change of zone closes the invitation, and the client then declines by itself. The server ignores that answer and sends the invitation again in the
        // next zone.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_join_invite { Friend_pc_db_id = carlas });
        carla.Expect<sq_guild_join_invite>();
        carla.Ask<sa_zone_enter>(new cq_zone_enter());
        // This is the automatic refusal, sent between leaving the old zone and arriving in the new
        // one. If the server counted it, the invitation wouldn't appear again after EnterZone.
        carla.Send(new ca_guild_join_invite { Guild_db_id = guild });
        EnterZone(carla, 0);
        carla.Expect<sq_guild_join_invite>();
        // Now Carla has arrived and the invitation is open again, so the same message counts as a
        // real refusal and reaches Anna.
        carla.Send(new ca_guild_join_invite { Guild_db_id = guild });
        Assert.False(m_anna.Expect<sa_guild_join_invite>().Yesno);
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_join_invite>(new cq_guild_join_invite { Friend_pc_db_id = carlas }));

        // Boris loses his rank after he has invited Carla, so the invitation isn't valid any more.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_change_member_grade { Player_db_id = boriss, Grade = GuildMemberGrade_e.SemiMaster });
        boris.Send(new cq_guild_join_invite { Friend_pc_db_id = carlas });
        carla.Expect<sq_guild_join_invite>();
        m_anna.Ask<sa_guild_command_result>(new cq_guild_change_member_grade { Player_db_id = boriss, Grade = GuildMemberGrade_e.Normal });
        // The right to invite is checked again when the invitation is accepted. Carla gets the
        // error, since the request is hers.
        Assert.Equal(ResultCode_e.GUILD_BAD_REQUEST, carla.Refused<sa_guild_command_result>(new ca_guild_join_invite { Guild_db_id = guild, Yesno = true }));
    }

    /// <summary>
    /// Random requests by ten guilds, while the server is killed again and again, must neither lose nor duplicate gold, items and members. With the environment
    /// variable ARDO_KILLS set to 50 the test runs for 100,000 requests.
    /// </summary>
    [Fact]
    public void Money_things_and_people_stay_whatever_ten_guilds_do_and_whenever_the_realm_is_killed()
    {
        using GuildCrashSimulation turmoil = new(13);
        // Without the variable there are three rounds of 1500. With 50 rounds of 2000 the total is
        // the 100,000 mentioned above.
        int kills = int.Parse(Environment.GetEnvironmentVariable("ARDO_KILLS") ?? "3");
        for (int kill = 0; kill < kills; kill++)
        {
            turmoil.RunAndKill(kills > 3 ? 2000 : 1500);
            // The data is examined after each kill, so that a fault is found in the round that
            // caused it and not at the end.
            Assert.Empty(turmoil.FindFaults());
        }
        // FindFaults sets Done, so this needs at least one round. The thresholds keep the test
        // from passing when nearly all requests were refused and nothing could have been lost.
        Assert.True(turmoil.Done is { Gifts: > 100, Draughts: > 10 }, $"Little went right: {turmoil.Done}.");
    }

    [Fact]
    public void A_guild_is_founded_joined_handed_on_left_and_ended()
    {
        cq_guild_create wish = new()
        {
            Name = "Lamplighters", Emblem = 15, Introduce = "We are late.", Join_min_level = 1, Guildwar_req_grade = GuildMemberGrade_e.Master,
        };
        // The request is complete except that Anna can't pay. The same object succeeds after
        // Enrich, which shows that gold was the sole obstacle.
        Assert.Equal(ResultCode_e.GUILD_NOT_ENOUGH_GOLD, m_anna.Refused<sa_guild_command_result>(wish));
        Enrich("Anna");
        // Anna can pay by now, so each refusal is due to the name or the sign. Emblem 16 fails
        // where 15 in the valid request passes.
        foreach ((string name, int sign, ResultCode_e code) in new[]
        {
            ("L", 0, ResultCode_e.GUILD_NAME_LENGTH),
            ("Two  gaps", 0, ResultCode_e.GUILD_NAME_INVALID),
            ("Lamplighters", 16, ResultCode_e.GUILD_BAD_REQUEST),
        })
        {
            cq_guild_create lie = new() { Name = name, Emblem = sign, Guildwar_req_grade = GuildMemberGrade_e.Master };
            Assert.Equal(code, m_anna.Refused<sa_guild_command_result>(lie));
        }
        GuildInfo guild = m_anna.Ask<sa_guild_command_result>(wish).Guild_info;
        Assert.Equal((GuildEvent_e.CREATE, guild.Db_id), News(m_anna) is { } created ? (created.Type, created.Guild_db_id) : default);
        // The price was taken once. The three refused attempts cost nothing.
        Assert.Equal(1000 - GuildWorld.Price, Find("Anna").Gold);

        using TestClient boris = Play("Boris"), carla = Play("Carla");
        (long annas, long boriss, long carlas) = (Find("Anna").Id, Find("Boris").Id, Find("Carla").Id);
        Enrich("Boris");
        // Names are compared without regard to case, so another spelling of the same name is
        // taken, too. Boris was given gold first, or he would be refused for that reason.
        Assert.Equal(ResultCode_e.GUILD_NAME_DUPLICATED,
            boris.Refused<sa_guild_command_result>(new cq_guild_create { Name = "LAMPLIGHTERS", Guildwar_req_grade = GuildMemberGrade_e.Master }));
        // The search finds a part from the middle of the name.
        GuildInfoMinimal found = Assert.Single(boris.Ask<sa_guild_list>(new cq_guild_list { Name = "plight", Count = 10 }).Guilds);
        Assert.Equal(("Lamplighters", "Anna", 1), (found.Name, found.Guild_master_name, found.Guild_member_count));

        // One applicant is accepted. The other one is rejected and can apply elsewhere.
        foreach (TestClient client in new[] { boris, carla })
            client.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = guild.Db_id, Confirm = false });
        // The first application is still open. The limit is on repeating it, as both applicants
        // were accepted as such before.
        Assert.Equal(ResultCode_e.GUILD_APPLY_ALREADY, boris.Refused<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = guild.Db_id }));
        Assert.Equal(ResultCode_e.GUILD_NOT_MEMBER, carla.Refused<sa_guild_command_result>(new cq_guild_accept { Player_db_id = carlas, Accept = true }));
        // The master is told of each application without asking.
        m_anna.Expect<sa_guild_applicants>();
        // The message before this one was sent after the first application and is skipped. This
        // one contains both applicants in the order in which they applied.
        Assert.Equal(["Boris", "Carla"], m_anna.Expect<sa_guild_applicants>().Applicants.Select(one => one.Name));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_accept { Player_db_id = boriss, Accept = true });
        m_anna.Ask<sa_guild_command_result>(new cq_guild_accept { Player_db_id = carlas, Accept = false });
        Assert.Equal("Lamplighters", carla.Expect<sn_guild_apply_reject>().Guild_name);
        // News skips the BELONGS messages, which would otherwise come before the JOINED event.
        Assert.Equal((GuildEvent_e.JOINED, boriss), News(boris) is { } joined ? (joined.Type, joined.Player_db_id) : default);

        // Only the master can change grades. He can't be removed, and can't disband the guild while it has other members.
        Assert.Equal(ResultCode_e.GUILD_PERMISSION,
            boris.Refused<sa_guild_command_result>(new cq_guild_change_member_grade { Player_db_id = boriss, Grade = GuildMemberGrade_e.Master }));
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_command_result>(new cq_guild_set_notice { Notice = "Mine" }));
        // The rejection hasn't barred Carla from this guild. Her new application also gives Boris
        // something to be told about when he is promoted.
        carla.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = guild.Db_id, Confirm = false });
        m_anna.Ask<sa_guild_command_result>(new cq_guild_change_member_grade { Player_db_id = boriss, Grade = GuildMemberGrade_e.SemiMaster });
        // As a deputy, Boris is told who has applied.
        Assert.Equal(["Carla"], boris.Expect<sa_guild_applicants>().Applicants.Select(one => one.Name));
        // A deputy may remove members in general, but not the master, which has an error code of
        // its own.
        Assert.Equal(ResultCode_e.GUILD_PERMISSION_REMOVE, boris.Refused<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = annas }));
        // The server trims the notice, so the spaces at both ends are gone in the answer.
        Assert.Equal("Soup at eight", boris.Ask<sa_guild_command_result>(new cq_guild_set_notice { Notice = " Soup at eight " }).Guild_info.Notice);
        Assert.Equal(ResultCode_e.GUILD_CANT_DISBAND_MEMBER_EXIST, m_anna.Refused<sa_guild_command_result>(new cq_guild_disband()));
        // Leaving is allowed to the master here because Boris remains. He takes over without being
        // asked, as the check of the member list below shows.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_leave());
        sn_guild_event free = m_anna.Expect<sn_guild_event>();
        // Earlier BELONGS messages can still be queued. The loop stops at the one with a waiting
        // time above zero, which belongs to the departure.
        while (free is not { Type: GuildEvent_e.BELONGS, Value: > 0 })
            free = m_anna.Expect<sn_guild_event>();
        // The message contains the time until Anna may join another guild.
        Assert.Equal((0L, true), (free.Guild_db_id, free.Value > 23 * 3600));
        GuildInfo left = boris.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = guild.Db_id }).Guild_info;
        Assert.Equal(("Boris", GuildMemberGrade_e.Master), Assert.Single(left.Members) is { } master ? (master.Name, master.Grade) : default);
        // The waiting time applies to the guild she has just left, too.
        Assert.Equal(ResultCode_e.GUILD_LEAVE_PENALTY, m_anna.Refused<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = guild.Db_id }));

        // When the last member disbands the guild, he gets the content of its storage.
        Game.Do(() => Game.Get<GuildStorage>().Put(Game.Get<GuildRegistry>().Find(guild.Db_id)!, RealmHost.Potion, 7, GuildItemSrc_e.GuildWar));
        // The request that was refused for Anna succeeds here, since Boris is the last member.
        boris.Ask<sa_guild_command_result>(new cq_guild_disband());
        Assert.Equal(7, Assert.Single(Find("Boris").Get<Inbox>().Letters).Items.Sum(item => item.Count));
        Assert.Equal(ResultCode_e.GUILD_NOT_FOUND, boris.Refused<sa_guild_info>(new cq_guild_info { Guild_db_id = guild.Db_id }));
        // The registry answers from memory before the restart. Afterwards the guild has to be
        // missing from the saved data as well.
        Host.Restart();
        Game.Do(() => Assert.Null(Game.Get<GuildRegistry>().Find(guild.Db_id)));
    }

    [Fact]
    public void Name_and_sign_stand_over_heads_and_in_chat_all_hear_each_other()
    {
        using TestClient boris = Play("Boris");
        long guild = Found("Anna", "Moths");
        // The alliance is made directly in the registry, since this test is about the names that
        // others see and not about founding one.
        Game.Do(() => Game.Get<AllianceManagement>()
            .Enter(Game.Get<AllianceRegistry>().Add("Insects"), Game.Get<GuildRegistry>().Find(guild)!, GuildGrade_e.Master));
        Pass(1);
        boris.Forget();
        Join("Boris", guild);
        sn_zone_update_unit change = m_anna.Expect<sn_zone_update_unit>();
        // Updates without a guild name and updates about Anna herself are skipped, so the loop
        // ends with the one about Boris. Anna's instant id is requested from the server only if a
        // name is present.
        while (change.Guild_name is null || change.Unit_instant_id == Variables(Info(m_anna))[SyncVar.UNIT_INSTANT_ID])
            change = m_anna.Expect<sn_zone_update_unit>();
        Assert.Equal(("Moths", "Insects"), (change.Guild_name, change.Alliance_name));
        using TestClient carla = Play("Carla");
        Pass(1);
        // Carla logs in after Boris has joined, so she learns the names from the message that
        // shows a character for the first time, and not from an update like Anna.
        fade_in_info seen = See(carla, 100000);
        // The guild's id is a long, but the synchronised variable holds an int, hence the cast.
        Assert.Equal(("Moths", "Insects", (int)guild), (seen.Guild_name, seen.Alliance_name, Variables(seen)[SyncVar.UNIT_GUILD_DB_ID2]));
        Assert.Equal("Moths",
            Assert.Single(
                carla.Ask<sa_search_character>(new cq_search_character { Search_character_name = "Boris", Count = 5 }).Search_character_infos).Guild_name);

        boris.Tell(new cq_chatting { ChattingType = ChattingType_e.Guild, Contents = "Soup?" });
        Assert.Equal("Soup?", m_anna.Expect<sn_chatting>().Contents);
        carla.Tell(new cq_chatting { ChattingType = ChattingType_e.Guild, Contents = "Me too" });
        m_anna.Tell(new cn_update_ani());
        // Carla is in no guild, so her line must not reach Anna. Anna sends another message first,
        // since the absence of a line means little right after it was sent.
        Assert.DoesNotContain(Id_e.sn_chatting, m_anna.Arrived);
    }

    [Fact]
    public void Gifts_make_a_guild_rich_and_grow_and_its_skills_cost_and_end()
    {
        long guild = Found("Anna", "Moths");
        GuildInfo rich = m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 5 }).Guild_info;
        // Five gifts take 50 gold from Anna, 10 for each, and all of it reaches the guild. Each
        // gift counts 5 as contribution, so the sum is 25. The experience is 0 because the rise to
        // level 2 has used it up.
        Assert.Equal((50L, 2, 0, 25), (rich.Guild_money_gold, (int)rich.Level, rich.Exp, rich.Members[0].Contribution));
        Assert.Equal((40L, 950L), (Wallet.AmountOf(Find("Anna"), money_type_e.guild_point), Find("Anna").Gold));
        // The limit of the day is five gifts, all of which were made in one request above.
        Assert.Equal(ResultCode_e.GUILD_DONATE_DAILY_COUNT_OVER,
            m_anna.Refused<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 1 }));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_refresh_donation_count());
        m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 5 });
        // The count can be renewed once. The second attempt fails even though the renewed gifts
        // are used up again.
        Assert.Equal(ResultCode_e.GUILD_DONATION_RESET_MAX, m_anna.Refused<sa_guild_command_result>(new cq_guild_refresh_donation_count()));

        using TestClient boris = Play("Boris");
        Join("Boris", guild);
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_buff_use>(new cq_guild_buff_use { Buff_meta_id = GuildWorld.Skill }));
        // The value is measured after Boris has joined and before the skill is used, so that the
        // difference below comes from the skill alone.
        int before = Health("Boris");
        Assert.Equal(1,
            m_anna.Ask<sa_guild_buff_levelup>(new cq_guild_buff_levelup { Buff_meta_id = GuildWorld.Skill, Level_index = 1 }).Buff_info.Level_index);
        m_anna.Ask<sa_guild_buff_use>(new cq_guild_buff_use { Buff_meta_id = GuildWorld.Skill });
        Assert.Equal(ResultCode_e.GUILD_ALREADY_HAS_BUFF, m_anna.Refused<sa_guild_buff_use>(new cq_guild_buff_use { Buff_meta_id = GuildWorld.Skill }));
        // Two rounds of five gifts gave the guild 100 gold, of which the skill's level and its use
        // took 35. The refused second use cost nothing. Boris profits although Anna used the
        // skill.
        Assert.Equal((before + 50, 100L - 15 - 20), (Health("Boris"), Guild(guild).Gold));
        // The buff ends for members who leave and, after its time, for all others.
        boris.Ask<sa_guild_command_result>(new cq_guild_leave());
        Assert.Equal((before, before + 50), (Health("Boris"), Health("Anna")));
        Clock.Advance(TimeSpan.FromMinutes(1));
        // Moving the clock alone doesn't end the buff in this test. The server gets time to notice
        // it before the health is read again.
        Pass(2);
        Assert.Equal(before, Health("Anna"));
    }

    [Fact]
    public void A_clock_that_is_set_back_lets_nobody_begin_anew()
    {
        Found("Anna", "Moths");
        m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 5 });
        Game.Do(() => Game.ReportDeed(AvatarOf("Anna"), QuestCategory_e.Hunt, 300, 1));
        m_anna.Ask<sa_guild_mission_reward>(new cq_guild_mission_reward { Meta_id = GuildWorld.Errand });
        // Eight days back lead into another day and also another week, so a check that merely asks
        // whether the date differs would grant everything anew.
        Clock.Advance(TimeSpan.FromDays(-8));
        // After the restart the server knows the last gifts and rewards from its saved data alone,
        // and has to compare them with a clock that is now behind them.
        Host.Restart();
        using TestClient again = Play("Anna", Find("Anna").Id);
        // All five gifts of the later day are still counted, so one more is too many.
        Assert.Equal(ResultCode_e.GUILD_DONATE_DAILY_COUNT_OVER,
            again.Refused<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 1 }));
        // The errand stays Complete, so its reward can't be collected again under the earlier
        // date.
        Assert.Equal(QuestStates_e.Complete,
            again.Ask<sa_guild_quest_list>(new cq_guild_quest_list()).Proceeding_quest.Single(task => task.Meta_id == GuildWorld.Errand).States);
    }

    [Fact]
    public void Masters_hand_out_what_is_there_and_no_more()
    {
        long guild = Found("Anna", "Moths");
        using TestClient boris = Play("Boris");
        Join("Boris", guild);
        // The storage has two slots. What doesn't fit goes to the master.
        Game.Do(() => Game.Get<GuildStorage>().Put(Game.Get<GuildRegistry>().Find(guild)!, RealmHost.Potion, 200, GuildItemSrc_e.GuildQuest));
        // Two slots hold 99 potions each, which makes 198 of the 200. The other two are added to
        // the five in Anna's bag, hence 7.
        ItemInfo stack = m_anna.Ask<sa_guild_storage>(new cq_guild_storage()).Items[0];
        Assert.Equal((99, 7L), (stack.Item_count, Inventory.CountOf(Find("Anna"), RealmHost.Potion)));
        // Wish takes potions from the first stack. Its id stays valid throughout, as handing out
        // reduces the stack but doesn't replace it.
        cq_guild_storage_distributions Wish(int count, string to) =>
            new() { Distributions = [new() { Src_item_db_id = stack.Item_db_id, Item_count = count, Dst_member_pc_db_id = Find(to).Id }] };
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_storage_distributions>(Wish(1, "Boris")));
        // Four at once exceed the limit. Below, two and another two fail in the same way, so the
        // limit applies to the sum and not to one request.
        Assert.Equal(ResultCode_e.GUILD_DISTRIBUTE_MAX, m_anna.Refused<sa_guild_storage_distributions>(Wish(4, "Boris")));
        string neighbour = Game.Read(() => Game.Get<BotCharacters>().All[0].Name);
        Join(neighbour, guild);
        // A bot is a member like others, but can't be given anything from the storage.
        Assert.Equal(ResultCode_e.GUILD_NOT_OWNER, m_anna.Refused<sa_guild_storage_distributions>(Wish(1, neighbour)));
        // Messages about the storage from before the handing out are dropped, or the check below
        // could read an old content.
        boris.Forget();
        Assert.Equal(97, Assert.Single(m_anna.Ask<sa_guild_storage_distributions>(Wish(2, "Boris")).Update_items).Item_count);
        // Members who have the storage open get its new content.
        Assert.Equal([97, 99], boris.Expect<sa_guild_storage>().Items.Select(item => item.Item_count));
        Assert.Equal(2, m_anna.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = guild }).Guild_info.Distribute_count);
        Assert.Equal(ResultCode_e.GUILD_DISTRIBUTE_MAX, m_anna.Refused<sa_guild_storage_distributions>(Wish(2, "Boris")));
        // Boris had five potions and got two. The second wish for two was refused and added
        // nothing.
        Assert.Equal(7, Inventory.CountOf(Find("Boris"), RealmHost.Potion));
        // A single line in the log shows that the refused requests weren't recorded.
        GuildStorageLog line = Assert.Single(boris.Ask<sa_guild_storage_log>(new cq_guild_storage_log { Count = 50 }).Logs);
        Assert.Equal((2, Find("Boris").Id), (line.Item_count, line.Dst_member_pc_db_id));
        Game.Do(() => Game.Wallet.Earn(Game.Accounts.FindCharacter("Anna")!, money_type_e.diamond, 100));
        // The storage had two slots, so one expansion adds ten.
        Assert.Equal(12, m_anna.Ask<sa_guild_storage_expansion>(new cq_guild_storage_expansion { Expansion_count = 1 }).Max_size);
        // The number of expansions is out of range, which is reported as a bad request.
        Assert.Equal(ResultCode_e.GUILD_BAD_REQUEST, m_anna.Refused<sa_guild_storage_expansion>(new cq_guild_storage_expansion { Expansion_count = 4 }));
    }

    [Fact]
    public void Whoever_hands_out_tasks_has_met_the_master_like_everybody()
    {
        const int Person = 200, Master = 77;
        int met = 0;
        Found("Anna", "Moths");
        Game.Do(() =>
        {
            // The person keeps its unit but points to new data, which turns it into the one who
            // hands out the guild's quests. It has to happen before Anna asks, since the answer
            // depends on the type.
            Game.Data.Find<unit_meta.unit_data>(Person)!.Unit_ex_meta_id = Master;
            Game.Data.With(new npc_data { Meta_id = Master, Npc_type = NpcType_e.GuildQuestMaster });
            // The handler counts meetings with this person alone, so other deeds during the test
            // don't disturb the result.
            Game.DeedReported += (_, deed, unit, _) => met += deed == QuestCategory_e.Meeting && unit == Person ? 1 : 0;
        });
        Pass(0.5);
        // The request needs the id of the person standing in the zone, which differs from the 200
        // of its data, so it is taken from what Anna's client was shown.
        int person = Variables(See(m_anna, Person))[SyncVar.UNIT_INSTANT_ID];
        Assert.True(m_anna.Ask<sa_talk_npc_open_store>(new cq_talk_npc { Unit_instant_id = person }).Is_master);
        // Opening the guild's window counts as a meeting, as talking would. It has to count
        // exactly once, so that quests asking for a meeting don't advance twice.
        Assert.Equal(1, met);
    }

    [Fact]
    public void Quests_are_done_together_and_everybody_has_his_share_once()
    {
        long guild = Found("Anna", "Moths");
        using TestClient boris = Play("Boris");
        Join("Boris", guild);
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_guild_quest_accept>(new cq_guild_quest_accept { Meta_id = GuildWorld.Hunt }));
        m_anna.Ask<sa_guild_quest_accept>(new cq_guild_quest_accept { Meta_id = GuildWorld.Hunt });
        // A quest that is already running is no longer on offer, so accepting it again reports
        // that it wasn't found.
        Assert.Equal(ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND, m_anna.Refused<sa_guild_quest_accept>(new cq_guild_quest_accept { Meta_id = GuildWorld.Hunt }));
        // One kill comes from each member, and both go to the progress of the same guild quest.
        foreach (string name in new[] { "Anna", "Boris" })
            Game.Do(() => Game.ReportDeed(AvatarOf(name), QuestCategory_e.Hunt, 300, 1));
        // The guild gets its keys, gold and items as soon as the quest is fulfilled. The members'
        // shares have to be collected, which the loop below does.
        Assert.Equal((2L, 50L, 3), (Guild(guild).Keys, Guild(guild).Gold, boris.Ask<sa_guild_storage>(new cq_guild_storage()).Items[0].Item_count));
        foreach (TestClient client in new[] { m_anna, boris })
        {
            // Steps count from 0, so 1 is the second one. It begins with an empty count after the
            // reward for the first.
            Assert.Equal((1, QuestStates_e.Progress, 0),
                client.Ask<sa_guild_quest_reward>(new cq_guild_quest_reward { Meta_id = GuildWorld.Hunt }).Quest_info is { } next
                    ? (next.Step, next.States, next.Count) : default);
            Assert.Equal(QuestStates_e.Complete,
                client.Ask<sa_guild_mission_reward>(new cq_guild_mission_reward { Meta_id = GuildWorld.Errand }).Quest_info.States);
            // The reward for the finished step was taken a moment ago, so the same player can't
            // take it twice. The other one still can, as the second turn of the loop shows.
            Assert.Equal(ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND,
                client.Refused<sa_guild_quest_reward>(new cq_guild_quest_reward { Meta_id = GuildWorld.Hunt }));
        }
        Assert.Equal(10, Wallet.AmountOf(Find("Anna"), money_type_e.guild_point));
        Assert.Equal(10, Wallet.AmountOf(Find("Boris"), money_type_e.guild_point));
        // The errand brings a contribution of 5 to each of the two members, which makes 10 points
        // for the guild.
        Assert.Equal(10, Guild(guild).SeasonPoints);
        // The next step of the guild quest asks for a dungeon of the type nest or hell, so a hell dungeon counts.
        Game.Do(() => Game.ReportDeed(AvatarOf("Anna"), QuestCategory_e.Hell, 300, 1));
        Assert.Equal(1, m_anna.Ask<sa_guild_quest_list>(new cq_guild_quest_list()).Proceeding_quest.Find(quest => quest.Meta_id == GuildWorld.Hunt)!.Count);
        // New members get no reward for the day's quest, which begins again the next day.
        using TestClient carla = Play("Carla");
        Pass(1);
        Join("Carla", guild);
        // Carla joined after the kills. The guild's quest is known to her, but no share is kept
        // for her.
        Assert.Equal(ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND, carla.Refused<sa_guild_quest_reward>(new cq_guild_quest_reward { Meta_id = GuildWorld.Hunt }));
        Clock.Advance(TimeSpan.FromDays(1));
        // After a day both the quest and the errand are in progress again, for a late member as
        // well.
        Assert.Equal([QuestStates_e.Progress, QuestStates_e.Progress],
            carla.Ask<sa_guild_quest_list>(new cq_guild_quest_list()).Proceeding_quest.Select(quest => quest.States));
    }

    [Fact]
    public void Shelves_sell_to_the_guild_and_what_the_master_buys_is_for_all()
    {
        // Every product in this test has the price 1, and the client has to name the price along
        // with the request.
        cq_buy_product Buy(int product) => new() { Product_instance_id = product, Buy_count = 1, Price1_value = 1 };
        // Without a guild the shelf is closed, which is checked before Anna's means matter: she
        // gets her guild points later.
        Assert.Equal(ResultCode_e.STORE_NOT_GUILD_MEMBER, m_anna.Refused<sa_buy_product>(Buy(GuildWorld.Tea)));
        long guild = Found("Anna", "Moths");
        using TestClient boris = Play("Boris");
        Join("Boris", guild);
        Game.Do(() =>
        {
            foreach (string name in new[] { "Anna", "Boris" })
                Game.Wallet.Earn(Game.Accounts.FindCharacter(name)!, money_type_e.guild_point, 5);
            // Five diamonds pay for one refresh but not for a second, which leads to DIAMOND_LACK
            // below.
            Game.Wallet.Earn(Game.Accounts.FindCharacter("Boris")!, money_type_e.diamond, 5);
        });
        boris.Ask<sa_buy_product>(Buy(GuildWorld.Tea));
        // One piece is the limit for this product. The refresh that follows lifts it, and the same
        // purchase succeeds.
        Assert.Equal(ResultCode_e.STORE_LIMIT_COUNT, boris.Refused<sa_buy_product>(Buy(GuildWorld.Tea)));
        // The count starts at 1, so it reads 2 after the first refresh.
        Assert.Equal(2, boris.Ask<sa_store_product_list>(new cq_store_product_list { Category = 6, Force_refresh = true }).Force_refresh_count);
        boris.Ask<sa_buy_product>(Buy(GuildWorld.Tea));
        Assert.Equal(ResultCode_e.DIAMOND_LACK, boris.Refused<sa_store_product_list>(new cq_store_product_list { Category = 6, Force_refresh = true }));
        // Boris has guild points left, so he is refused for his grade and not for the price.
        Assert.Equal(ResultCode_e.GUILD_PERMISSION, boris.Refused<sa_buy_product>(Buy(GuildWorld.Feast)));
        // Refreshing the master's products costs more each time, also for the next master.
        cq_store_product_list top = new() { Category = (int)store_meta.store_category_e.guild_metertial_master, Force_refresh = true };
        Game.Do(() => Game.Wallet.Earn(Game.Accounts.FindCharacter("Anna")!, money_type_e.diamond, 100));
        foreach (int step in new[] { 2, 3 })
        {
            // Products can't be refreshed before one of them was bought, and the refused request costs nothing.
            long diamonds = Wallet.AmountOf(Find("Anna"), money_type_e.diamond);
            // Nothing has been bought since the last refresh, so there is nothing to renew. In the
            // second turn of the loop this shows that the refresh itself closed the way again.
            Assert.Equal(ResultCode_e.STORE_FORCE_COUNT_MAX, m_anna.Refused<sa_store_product_list>(top));
            Assert.Equal(diamonds, Wallet.AmountOf(Find("Anna"), money_type_e.diamond));
            m_anna.Ask<sa_buy_product>(Buy(GuildWorld.Feast));
            Assert.Equal(step, m_anna.Ask<sa_store_product_list>(top).Force_refresh_count);
        }
        // Boris sees the count that Anna has reached, since for the master's products it belongs
        // to the guild. His own refresh of the other category doesn't enter into it.
        Assert.Equal(3, boris.Ask<sa_store_product_list>(new cq_store_product_list { Category = top.Category }).Force_refresh_count);
        boris.Forget();
        // Each of the two feasts puts two potions into the guild's storage, which makes 4. Anna's
        // bag still holds the five she started with, so the goods didn't pass through it.
        Assert.Equal((4, 5L),
            (boris.Ask<sa_guild_storage>(new cq_guild_storage()).Items.Sum(item => item.Item_count), Inventory.CountOf(Find("Anna"), RealmHost.Potion)));
    }

    [Fact]
    public void A_master_with_a_full_bag_can_buy_for_the_guild()
    {
        Found("Anna", "Moths");
        Character master = Find("Anna");
        Game.Do(() =>
        {
            Game.Wallet.Earn(master, money_type_e.guild_point, 1);
            // The potions are removed first, because a stack that is already in the bag could take
            // in more of them even without a free slot.
            Game.Inventory.Take(master, RealmHost.Potion, 5);
            master.BagSize = 0;
        });
        m_anna.Ask<sa_buy_product>(new cq_buy_product { Product_instance_id = GuildWorld.Feast, Buy_count = 1, Price1_value = 1 });
        // The purchase went through without any room in the bag, since the goods go to the guild's
        // storage directly.
        Assert.Equal(2, Assert.Single(m_anna.Ask<sa_guild_storage>(new cq_guild_storage()).Items).Item_count);
    }

    [Fact]
    public void Guilds_keep_together_under_one_that_leads()
    {
        using TestClient boris = Play("Boris");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        // Anna has 1000 gold of her own from Found, but the guild has none. The price of an
        // alliance is thus paid by the guild, and the gifts in the next step make it possible.
        Assert.Equal(ResultCode_e.GUILD_NOT_ENOUGH_GOLD,
            m_anna.Refused<sa_alliance_create>(new cq_alliance_create { Name = "Insects", Territorywar_req_grade = GuildGrade_e.Master }));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 2 });
        long alliance = m_anna.Ask<sa_alliance_create>(
            new cq_alliance_create { Name = "Insects", Join_min_level = 1, Territorywar_req_grade = GuildGrade_e.Master }).Alliance_db_id;
        boris.Ask<sa_alliance_apply>(new cq_alliance_apply { Alliance_name = "Insects", Confirm = false });
        // The Bees have applied but don't belong to the alliance yet, so their master can't let
        // them in himself.
        Assert.Equal(ResultCode_e.GUILD_NOT_ALLIANCE, boris.Refused<sa_alliance_accept>(new cq_alliance_accept { Guild_name = "Bees", Accept = true }));
        Assert.Equal("Bees", Assert.Single(m_anna.Ask<sa_alliance_applicants>(new cq_alliance_applicants { Count = 30 }).Applicants).Name);
        m_anna.Ask<sa_alliance_accept>(new cq_alliance_accept { Guild_name = "Bees", Accept = true });
        // Boris leads his own guild, but in the alliance it has an ordinary grade.
        Assert.Equal(ResultCode_e.GUILD_ALLIANCE_PERMISSION, boris.Refused<sa_alliance_set_notice>(new cq_alliance_set_notice { Notice = "Hm" }));
        // The leading guild has to hand on the lead or disband the alliance. It can't simply go.
        Assert.Equal(ResultCode_e.GUILD_MASTER_GUILD_TRY_LEAVE, m_anna.Refused<sa_alliance_leave>(new cq_alliance_leave()));
        // In the shared storage of an alliance each guild's master can hand out items, whatever the guild's grade in the alliance.
        Game.Do(() => Game.Get<GuildStorage>().Put(Game.Get<AllianceRegistry>().Find(alliance)!, RealmHost.Potion, 4));
        ItemInfo shared = Assert.Single(boris.Ask<sa_guild_storage>(new cq_guild_storage { Alliance_storage = true }).Items);
        cq_guild_storage_distributions tooEarly = new()
        {
            Alliance_storage = true, Distributions = [new() { Src_item_db_id = shared.Item_db_id, Item_count = 3, Dst_member_pc_db_id = bees }],
        };
        // The Bees have only just joined, and a guild can't hand out shared items so early.
        // Setting Since back by a day removes this obstacle, and an equal request then succeeds.
        Assert.Equal(ResultCode_e.GUILD_ALLIANCE_PERMISSION, boris.Refused<sa_guild_storage_distributions>(tooEarly));
        Game.Do(() => Game.Get<AllianceRegistry>().Find(alliance)!.Find(bees)!.Since -= TimeSpan.FromDays(1));
        boris.Ask<sa_guild_storage_distributions>(new cq_guild_storage_distributions
        {
            Alliance_storage = true, Distributions = [new() { Src_item_db_id = shared.Item_db_id, Item_count = 3, Dst_member_pc_db_id = bees }],
        });
        boris.Forget();
        // The receiver in this request is a guild, not a person, so the three potions are in the
        // storage of the Bees.
        Assert.Equal(3, Assert.Single(boris.Ask<sa_guild_storage>(new cq_guild_storage()).Items).Item_count);
        Assert.Equal(["Anna", "Boris"], boris.Ask<sa_alliance_member_list>(new cq_alliance_member_list()).Members.Select(one => one.Name));
        m_anna.Ask<sa_alliance_change_member_grade>(new cq_alliance_change_member_grade { Guild_db_id = bees, Grade = GuildGrade_e.Master });
        AllianceInfo led = boris.Ask<sa_alliance_info>(new cq_alliance_info { Alliance_db_id = alliance }).Alliance_info;
        // Giving the highest grade to the Bees moves the Moths to second place, so there is one
        // leading guild afterwards, too.
        Assert.Equal((bees, moths, "Boris"), (led.Master_guild_dbid, led.Sub_master_guild_dbid, led.Master_pc_name));
        // A disbanded guild leaves its alliance. Its own members are told first, so that their clients don't request its data any more.
        boris.Forget();
        boris.Ask<sa_guild_command_result>(new cq_guild_disband());
        Assert.Equal(GuildEvent_e.DISBANDED, boris.Expect<sn_guild_event>().Type);
        // The Bees were leading when they ended. The Moths move up again, which also gives Anna
        // the right to disband the alliance below.
        Assert.Equal((moths, 1), m_anna.Ask<sa_alliance_info>(new cq_alliance_info { Alliance_db_id = alliance }).Alliance_info is { } rest
            ? (rest.Master_guild_dbid, rest.Guild_count) : default);
        m_anna.Ask<sa_alliance_disband>(new cq_alliance_disband());
        // The Moths' own record has to forget the alliance, too. Otherwise they would point to one
        // that no longer exists.
        Assert.Equal((0L, 0), (Guild(moths).Alliance, m_anna.Ask<sa_alliance_list>(new cq_alliance_list { Count = 10, Name = "" }).Total_count));
    }

    [Fact]
    public void The_rankings_show_the_current_guild_of_offline_characters()
    {
        long guild = Found("Anna", "Moths");
        // Boris's client is closed at the end of the block, so all later changes to his membership
        // concern a character who is offline.
        using (Play("Boris"))
        {
            Assert.Equal(0, GuildInRanking("Boris"));
            Join("Boris", guild);
        }
        // The server needs a moment to notice that Boris has left. Until only Anna remains, he
        // wouldn't count as offline.
        AwaitPlayers(1);
        Assert.Equal(guild, GuildInRanking("Boris"));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = Find("Boris").Id });
        // The removal shows at once for a character who isn't loaded in any zone, while Anna's
        // entry keeps her guild.
        Assert.Equal((0, guild), (GuildInRanking("Boris"), GuildInRanking("Anna")));

        long GuildInRanking(string name)
        {
            Clock.Advance(TimeSpan.FromMinutes(1)); // the server keeps a ranking for some seconds
            cq_rank_list request = new() { Type = rank_type_e.level, Second_type = rank_second_type_e.JOB_ALL, Rank_begin = 1, Rank_end = 300 };
            // Single also fails if a character is missing from the list or appears twice. The
            // range up to 300 is wide enough to include both players.
            return m_anna.Ask<sa_rank_list>(request).Rank_infos.Single(rank => rank.Name == name).Guild_db_id;
        }
    }

    [Fact]
    public void What_ends_leaves_its_things_and_what_was_earned_follows()
    {
        long guild = Found("Anna", "Moths");
        using TestClient boris = Play("Boris");
        Join("Boris", guild);
        // Leaving and joining again doesn't reset the daily limit of donations.
        Enrich("Boris");
        boris.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 5 });
        // Boris is removed and doesn't leave by himself. Join then puts him back directly, without
        // an application.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = Find("Boris").Id });
        Join("Boris", guild);
        // The count of gifts stays with the character and not with his place in the guild, which
        // was deleted and made anew in between.
        Assert.Equal(ResultCode_e.GUILD_DONATE_DAILY_COUNT_OVER,
            boris.Refused<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 1 }));

        // The guild mission's second reward of the day was for Boris, too. He hasn't taken it, so it comes by mail.
        Game.Do(() => Game.ReportDeed(AvatarOf("Boris"), QuestCategory_e.Hunt, 300, 1));
        m_anna.Ask<sa_guild_mission_reward>(new cq_guild_mission_reward { Meta_id = GuildWorld.Errand });
        // The reward can be collected until the day ends. The change of day is what turns the
        // unclaimed share into a letter.
        Clock.Advance(TimeSpan.FromDays(1));
        Pass(1);
        // The letter is looked up anew at each call, so the result follows the letters that arrive
        // during the test.
        Letter LastOf(string name) => Find(name).Get<Inbox>().Letters.Last();
        Assert.Equal(new AssetReward(RewardType_e.guild_contribution, 5), Assert.Single(LastOf("Boris").Rewards));
        // Anna has collected her share herself, so a letter would pay her twice.
        Assert.DoesNotContain(Find("Anna").Get<Inbox>().Letters, letter => letter.FormId == GuildMail.Unclaimed);

        // A member who leaves takes his rewards along, except for those that only count in the guild.
        Game.Data.Find<reward_meta.reward_data>(Game.Data.Find<guildQuest_meta.guildQuest_data>(GuildWorld.Errand)!.Steps[0].Reward_meta_id)!
            .Reward_type_value_list.AddRange([
                new() { Type = RewardType_e.gold, Value = 50 }, new() { Type = RewardType_e.item_meta_id, Value = RealmHost.Potion, Count = 3 },
                new() { Type = RewardType_e.title, Value = 1 }, new() { Type = RewardType_e.title, Value = 2 }]);
        // Boris earns the enlarged reward but doesn't collect it. He leaves later on the same day,
        // so the change of day can't have sent it to him already.
        Game.Do(() => Game.ReportDeed(AvatarOf("Boris"), QuestCategory_e.Hunt, 300, 1));

        // The last guild of an alliance gets the alliance's storage, and the last member of a guild gets the guild's.
        m_anna.Ask<sa_alliance_create>(new cq_alliance_create { Name = "Insects", Join_min_level = 1, Territorywar_req_grade = GuildGrade_e.Master });
        Game.Do(() => Game.Get<GuildStorage>().Put(Game.Get<AllianceRegistry>().Find("Insects")!, RealmHost.Potion, 4));
        m_anna.Ask<sa_alliance_disband>(new cq_alliance_disband());
        // The alliance has no other guild left, so its four potions go to the master of the last
        // one by mail.
        Assert.Equal((GuildMail.AllianceStore, 4), (LastOf("Anna").FormId, LastOf("Anna").Items.Sum(item => item.Count)));
        boris.Ask<sa_guild_command_result>(new cq_guild_leave());
        Assert.Equal((GuildMail.Parted, "Moths"), (LastOf("Boris").FormId, LastOf("Boris").Content));
        // The contribution of 5 is missing here, since it has no value outside the guild. Both
        // titles are listed singly and aren't merged into one reward.
        Assert.Equal([new(RewardType_e.gold, 50), new(RewardType_e.title, 1), new(RewardType_e.title, 2)], LastOf("Boris").Rewards);
        // Items are attached to the letter as items and don't appear among its rewards.
        Assert.Equal((RealmHost.Potion, 3), Assert.Single(LastOf("Boris").Items.Select(item => (item.MetaId, item.Count))));
        Assert.True(m_anna.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = guild }).Guild_info.Is_last_player);
        Game.Do(() => Game.Get<GuildStorage>().Put(Game.Get<GuildRegistry>().Find(guild)!, RealmHost.Potion, 6, GuildItemSrc_e.GuildWar));
        // The last member can't leave the guild, but has to disband it.
        Assert.Equal(ResultCode_e.GUILD_LEAVE_LAST, m_anna.Refused<sa_guild_command_result>(new cq_guild_leave()));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_disband());
        // The letter is searched by its form, so that other letters which disbanding may bring
        // don't disturb the check.
        Assert.Equal(6, Find("Anna").Get<Inbox>().Letters.Last(letter => letter.FormId == GuildMail.StoreRoom).Items.Sum(item => item.Count));
        Game.Do(() => Assert.Null(Game.Get<GuildRegistry>().Find(guild)));
    }

    /// <summary>In the time zone of India, ten past is forty minutes past in UTC.</summary>
    [Fact]
    public void A_guild_of_the_coast_accepts_its_quests_at_ten_past_by_the_players_clock()
    {
        // The id is read before the restart, since Anna needs it to log in again as the same
        // character.
        long id = Find("Anna").Id;
        // The time zone is set while the realm is down, so the server starts with it. Half an hour
        // of offset separates the players' clock from UTC within the hour.
        Host.Restart(() => Clock.Home = TimeZoneInfo.CreateCustomTimeZone("half", TimeSpan.FromHours(5.5), "half", "half"));
        using TestClient anna = Play("Anna", id);
        Pass(10);
        anna.Ask<sa_guild_command_result>(new cq_guild_apply
        {
            Guild_db_id = anna.Ask<sa_guild_list>(new cq_guild_list { Name = "", Count = 10 }).Guilds[0].Db_id,
        });
        Assert.False(HasQuestAfter(minutes: 15));
        // The clock goes on from the first call, so this looks at the 45th minute in all. Between
        // the two checks lies the moment at which the guild accepts its quests.
        Assert.True(HasQuestAfter(minutes: 30));

        bool HasQuestAfter(int minutes)
        {
            bool has = false;
            // Three steps of 20 seconds make a minute, so 15 minutes are 45 steps. A request
            // follows each step, and the last answer decides.
            for (int i = 0; i < minutes * 3; i++)
            {
                Clock.Advance(TimeSpan.FromSeconds(20));
                has = anna.Ask<sa_guild_quest_list>(new cq_guild_quest_list()).Proceeding_quest.Exists(quest => quest.Meta_id == GuildWorld.Hunt);
            }
            return has;
        }
    }

    [Fact]
    public void A_guild_of_the_coast_is_led_each_hour_and_guests_who_were_put_out_stay_out()
    {
        Pass(10);
        GuildInfoMinimal coast = m_anna.Ask<sa_guild_list>(new cq_guild_list { Name = "", Count = 10 }).Guilds[0];
        m_anna.Ask<sa_guild_command_result>(new cq_guild_apply { Guild_db_id = coast.Db_id });
        // Anna is the only human in the guild, but the bots count as members, so she isn't treated
        // as the last one.
        Assert.False(m_anna.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = coast.Db_id }).Guild_info.Is_last_player);
        Game.Do(() =>
        {
            Guild guild = Game.Get<GuildRegistry>().Find(coast.Db_id)!;
            (guild.Gold, guild.Find(Game.Accounts.FindCharacter("Anna")!.Id)!.Contribution) = (1000, 100);
            // The list can contain a member whose character was deleted.
            guild.Members.Add(new() { Id = long.MaxValue, Contribution = 500 });
            Game.Get<GuildStorage>().Put(guild, RealmHost.Potion, 2, GuildItemSrc_e.GuildQuest);
        });
        // Time passes in short steps with a request after each, so that the server and the client
        // keep up with the clock instead of facing one great leap.
        void Wait(TestClient who, int times)
        {
            for (int i = 0; i < times; i++)
            {
                Clock.Advance(TimeSpan.FromSeconds(20));
                who.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = coast.Db_id });
            }
        }

        // 190 steps of 20 seconds are 3800 seconds, a little more than an hour. So the guild has
        // been led at least once, whatever minute the test began at.
        Wait(m_anna, 190);
        // The members are told without asking.
        Assert.Contains(m_anna.Latest<sa_guild_quest_list>().Proceeding_quest, quest => quest.Meta_id == GuildWorld.Hunt);
        // Anna's contribution of 100 makes her a deputy. The deleted member with 500 is passed
        // over without an error. The two potions from the storage are handed to her, on top of the
        // five she had.
        Assert.Equal((GuildMemberGrade_e.SemiMaster, 7L), (Guild(coast.Db_id).Find(Find("Anna").Id)!.Grade, Inventory.CountOf(Find("Anna"), RealmHost.Potion)));
        // The guild had no skill of its own accord here: it was given 1000 gold above so that it
        // can pay for one.
        Game.Do(() => Assert.Contains(GuildWorld.Skill, Game.Get<GuildRegistry>().Get<GuildBuffState>(Game.Get<GuildRegistry>().Find(coast.Db_id)!)
            .Skills.Keys));
        Assert.NotEmpty(Guild(coast.Db_id).Notice);

        // In a guild of bots a deputy can't remove members. If the deputy restricts who may join, the server soon lifts the restriction.
        Play("Carla").Dispose();
        Join("Carla", coast.Db_id);
        Assert.Equal(ResultCode_e.GUILD_PERMISSION_REMOVE,
            m_anna.Refused<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = Find("Carla").Id }));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_manage { Introduce = "Mine", Join_min_level = 99, Guildwar_req_grade = GuildMemberGrade_e.Master });
        // The deputy's change does take effect at first. It is undone when the guild is led the
        // next time, for which the 185 steps, 3700 seconds, are enough.
        Assert.False(Guild(coast.Db_id).TakesAll);
        Wait(m_anna, 185);
        Assert.Equal((true, 1), (Guild(coast.Db_id).TakesAll, Guild(coast.Db_id).LeastLevel));

        using TestClient boris = Play("Boris");
        long own = Found("Boris", "Bees");
        // A guild of players that accepts everybody attracts bots as guests. Members[1] below is
        // one of them, since index 0 is Boris.
        Game.Do(() => Game.Get<GuildRegistry>().Find(own)!.TakesAll = true);
        Wait(boris, 5);
        long guest = Guild(own).Members[1].Id;
        boris.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = guest });
        // The same span was enough for a guest to come in the first time, so his absence
        // afterwards means that he stays away.
        Wait(boris, 5);
        Assert.DoesNotContain(Guild(own).Members, member => member.Id == guest);
    }

    [Fact]
    public void A_season_ranks_guilds_pays_who_did_something_and_begins_anew()
    {
        Play("Boris").Dispose();
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 2 });
        sa_rank_list list = m_anna.Ask<sa_rank_list>(
            new cq_rank_list { Type = rank_type_e.guild, Second_type = rank_second_type_e.RANK_POINT, Rank_begin = 1, Rank_end = 10 });
        // The two gifts count 5 each, which makes 10 points. The Bees have none and don't appear
        // in the list at all, so Single holds.
        Assert.Equal(("Moths", 10L, 1), (Assert.Single(list.Rank_guild_infos).Name, list.Rank_guild_infos[0].Rank_point_64, list.My_info.My_rank));
        sa_rank_list people = m_anna.Ask<sa_rank_list>(
            new cq_rank_list { Type = rank_type_e.level, Second_type = rank_second_type_e.JOB_ALL, Rank_begin = 1, Rank_end = 300 });
        Assert.Equal((moths, "Moths"), people.Rank_infos.Find(one => one.Name == "Anna") is { } anna ? (anna.Guild_db_id, anna.Guild_name) : default);
        // A member who contributed only in the first half of the season still gets the season's reward.
        for (int half = 0; half < 2; half++)
        {
            // The server runs before each leap, so that it handles the half that has just ended
            // instead of meeting both at once.
            Pass(1);
            Clock.Advance(TimeSpan.FromDays(14));
        }
        // Bots may have contributed again meanwhile.
        Assert.Equal(Guild(moths).Members.Skip(1).Sum(guest => guest.WeekContribution), Guild(moths).SeasonPoints);
        Assert.Equal(0, Guild(bees).SeasonPoints);
        // Boris did nothing for his guild and gets no letters, while Anna's gifts bring her two.
        Assert.Equal([2, 0], new[] { "Anna", "Boris" }.Select(name => Find(name).Get<Inbox>().Letters.Count));

        // Setting the clock back must neither pay the reward twice nor reset points.
        Game.Do(() => Game.Get<GuildTreasury>().Contribute(Game.Get<GuildRegistry>().Find(moths)!, Game.Get<GuildRegistry>().Find(moths)!.Members[0], 500));
        // Anna logs out before the restarts. The letters are counted on the saved character, so no
        // client is needed.
        m_anna.Dispose();
        // The clock goes back by a whole season and then forward to where it was. Both directions
        // have to leave the two letters and the 500 new points alone.
        foreach (int days in new[] { -28, 28 })
        {
            Clock.Advance(TimeSpan.FromDays(days));
            Host.Restart();
            Pass(2);
            Assert.Equal((2, true), (Find("Anna").Get<Inbox>().Letters.Count, Guild(moths).SeasonPoints >= 500));
        }
    }

    /// <summary>A battle or raid may end just after the turn of the week, before the last week has been paid.</summary>
    [Fact]
    public void Who_helps_at_the_turn_of_the_week_still_gets_the_reward_of_the_last()
    {
        long moths = Found("Anna", "Moths");
        Pass(1);
        Help();
        // The clock jumps a week ahead and nothing runs before the next Help. The new contribution
        // thus meets a week that hasn't been settled.
        Clock.Is(Clock.GetUtcNow().UtcDateTime.AddDays(7));
        Help();
        Pass(1);
        // One letter has arrived for the week before. If the second contribution had replaced the
        // old week's record, there would have been nothing to pay.
        Assert.Single(Find("Anna").Get<Inbox>().Letters);

        // Members[0] is Anna, who was entered first by Found.
        void Help() => Game.Do(() =>
            Game.Get<GuildTreasury>().Contribute(Game.Get<GuildRegistry>().Find(moths)!, Game.Get<GuildRegistry>().Find(moths)!.Members[0], 5));
    }

    [Fact]
    public void Whoever_waits_at_a_door_hears_that_it_is_open_or_gone()
    {
        using TestClient boris = Play("Boris");
        // Carla's client isn't bound to the method by a using, because it is closed in the middle
        // of the test, to make her an offline applicant.
        TestClient carla = Play("Carla");
        (long moths, long bees) = (Found("Anna", "Moths"), Found("Boris", "Bees"));
        cq_guild_apply knock = new() { Guild_db_id = moths, Confirm = false };
        // The gifts provide the guild's gold, from which the alliance is paid.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = 5 });
        long alliance = m_anna.Ask<sa_alliance_create>(
            new cq_alliance_create { Name = "Insects", Territorywar_req_grade = GuildGrade_e.Master }).Alliance_db_id;
        cq_alliance_apply join = new() { Alliance_name = "Insects", Confirm = false };

        // An application that is still open must not keep a player out once the guild accepts everybody.
        void Open(bool isOpen) => Game.Do(() =>
            Game.Get<GuildRegistry>().Find(moths)!.TakesAll = Game.Get<AllianceRegistry>().Find(alliance)!.TakesAll = isOpen);
        carla.Ask<sa_guild_command_result>(knock);
        boris.Ask<sa_alliance_apply>(join);
        Open(true);
        // The request is the same object as before. It was merely noted while the guild was
        // closed, and now it lets Carla in at once.
        carla.Ask<sa_guild_command_result>(knock);
        boris.Ask<sa_alliance_apply>(join);
        // The two members are Anna and Carla. The guild and the alliance treat an old application
        // alike.
        Assert.Equal((2, alliance), (Guild(moths).Members.Count, Guild(bees).Alliance));
        Open(false);

        boris.Ask<sa_alliance_leave>(new cq_alliance_leave());
        m_anna.Ask<sa_guild_command_result>(new cq_guild_remove_member { Remove_player_db_id = Find("Carla").Id });
        // Having been removed by the master, Carla can apply again at once. The waiting time after
        // leaving by oneself doesn't hold her up.
        carla.Ask<sa_guild_command_result>(knock);
        boris.Ask<sa_alliance_apply>(join);
        carla.Dispose();
        // Anna and Boris remain. Carla has to be gone for the server before the guild ends, or she
        // would be told directly and not by letter.
        AwaitPlayers(2);
        boris.Forget();
        // Anna is the last member of the last guild, so this ends the guild and the alliance
        // together, with one applicant waiting at each.
        m_anna.Ask<sa_guild_command_result>(new cq_guild_disband());
        Assert.Equal(GuildEvent_e.ALLIANCE_REJECTED, News(boris).Type);
        // The application is withdrawn, so it can't keep pointing to a guild that is gone, and the
        // letter replaces the message that Carla couldn't receive.
        Assert.Equal((0L, GuildMail.NoMore), (Find("Carla").Get<GuildMembership>().AppliedTo, Find("Carla").Get<Inbox>().Letters.Last().FormId));
    }

    [Fact]
    public void Nobody_is_buried_in_letters_of_his_guild()
    {
        long guild = Found("Anna", "Moths");
        Play("Boris").Dispose();
        // Letters are for those who are offline, so Boris has to be gone before he is taken in.
        AwaitPlayers(1);
        Join("Boris", guild);
        // Even numbers raise Boris and odd ones lower him, which makes ten changes of each kind.
        for (int i = 0; i < 20; i++)
        {
            Pass(1);
            m_anna.Ask<sa_guild_command_result>(new cq_guild_change_member_grade
            {
                Player_db_id = Find("Boris").Id, Grade = i % 2 == 0 ? GuildMemberGrade_e.SemiMaster : GuildMemberGrade_e.Normal,
            });
        }
        // Twenty-one events leave three letters, one of each kind, so an unread letter isn't
        // followed by another of the same form.
        Assert.Equal([GuildMail.TakenIn, GuildMail.Raised, GuildMail.Lowered], Find("Boris").Get<Inbox>().Letters.Select(letter => letter.FormId));
    }

    [Fact]
    public void Ten_thousand_guilds_are_searched_and_the_greatest_one_opens_at_once()
    {
        // The guilds are written while the realm is down, since the callback opens the same data
        // folder that the server uses.
        Host.Restart(() =>
        {
            using AccountStore store = new(Host.Settings.DataFolder, Console.WriteLine);
            // Levels run from 1 to 10, and the season points differ for all guilds, so the list
            // has a clear order to sort.
            for (int i = 0; i < 10_000; i++)
            {
                long id = store.NextId();
                Guild guild = store.Entity(id).Get<Guild>();
                (guild.Id, guild.Name, guild.Level, guild.SeasonPoints) = (id, "Guild" + i, 1 + (i % 10), i);
                // The first guild gets 30 members and the others 3. Steps of 100 keep the made-up
                // ids apart: the guild with i = 2 has -201, -202 and -203. More than 100 members
                // in a guild would make them overlap.
                guild.Members.AddRange(Enumerable.Range(0, i == 0 ? 30 : 3).Select(n => new GuildMember
                {
                    Id = -1 - n - (i * 100), Name = "Somebody" + n, Grade = n == 0 ? GuildMemberGrade_e.Master : GuildMemberGrade_e.Normal,
                }));
            }
            // Nothing would be in the data folder for the starting server without this.
            store.Changes.Save();
        });
        using TestClient anna = Play("Anna", Find("Anna").Id);
        foreach (string text in new[] { "", "77", "guild9999" })
        {
            sa_guild_list found = anna.Ask<sa_guild_list>(new cq_guild_list { Name = text, Count = 10 });
            // The request was already answered once, so this measures a search on a running server
            // and leaves out what the first one may have to prepare.
            Assert.True(CostMeter.Work(() => anna.Ask<sa_guild_list>(new cq_guild_list { Name = text, Start_index = 10, Count = 10 })) < 50);
            // An empty text matches all guilds. Among the numbers from 0 to 9999, 280 contain 77:
            // 300 ways to place it in four digits, less those counted twice such as 777. The last
            // text shows that case is ignored.
            Assert.Equal(text.Length == 0 ? 10_000 : text == "77" ? 280 : 1, found.Total_count);
        }
        // Only Guild0 contains this text, since no other number begins with a zero. It is the
        // guild with 30 members.
        long greatest = anna.Ask<sa_guild_list>(new cq_guild_list { Name = "guild0", Count = 1 }).Guilds[0].Db_id;
        Assert.Equal(30, anna.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = greatest }).Guild_info.Members.Count);
        Assert.True(CostMeter.Work(() => anna.Ask<sa_guild_info>(new cq_guild_info { Guild_db_id = greatest })) < 50);
    }

    /// <summary>Returns the next event of a guild, without the message about the player's own guild that comes after each login.</summary>
    static sn_guild_event News(TestClient client)
    {
        // Messages are consumed while searching, so a BELONGS event that a test wants to see has
        // to be read with Expect instead.
        sn_guild_event news = client.Expect<sn_guild_event>();
        while (news.Type == GuildEvent_e.BELONGS)
            news = client.Expect<sn_guild_event>();
        return news;
    }

    static CharacterInfo2 Info(TestClient client)
    {
        // The answer has another type than its request suggests, which is why Send and Expect are
        // used separately.
        client.Send(new cq_zone_character_info());
        return client.Expect<sa_zone_character_info2>().CharacterInfo;
    }

    /// <summary>
    /// The amounts are set and not added, so a call discards what the character had. It works for
    /// players who are offline, too, as the character comes from the accounts.
    /// </summary>
    void Enrich(string name) => Game.Do(() =>
    {
        Character character = Game.Accounts.FindCharacter(name)!;
        (character.Gold, character.Diamond) = (1000, 3);
    });

    /// <summary>Creates a guild and returns its id.</summary>
    long Found(string name, string guild)
    {
        // The founder has exactly 1000 gold afterwards, because the guild is entered in the
        // registry directly and its price isn't charged. Tests that count gold rely on that.
        Enrich(name);
        long id = 0;
        Game.Do(() =>
        {
            Character master = Game.Accounts.FindCharacter(name)!;
            Guild made = Game.Get<GuildRegistry>().Add(guild);
            Game.Get<GuildMembers>().Enter(made, master, GuildMemberGrade_e.Master);
            // Entering the guild through its parts doesn't go through the founding request, so the
            // effects on the master are brought up to date explicitly.
            Game.Get<GuildMembers>().UpdateGuildEffects(master);
            id = made.Id;
        });
        return id;
    }

    /// <summary>
    /// Takes a character in without an application, an invitation or a waiting time. It needs no
    /// client, so bots and offline players can be added as well.
    /// </summary>
    void Join(string name, long guild) =>
        Game.Do(() => Game.Get<GuildMembers>().Join(Game.Get<GuildRegistry>().Find(guild)!, Game.Accounts.FindCharacter(name)!));

    /// <summary>
    /// The avatar exists only in the running world, so the player has to be online.
    /// </summary>
    int Health(string name) => Game.Read(() => AvatarOf(name).MaxHp);

    /// <summary>
    /// The result is declared as not null but isn't checked. For a guild that may have ended, the
    /// tests ask the registry directly and compare with null.
    /// </summary>
    Guild Guild(long id) => Game.Read(() => Game.Get<GuildRegistry>().Find(id))!;
}
