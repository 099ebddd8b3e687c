/*
 * Tests what players notice of the world and of each other: movement, arrival, weather, exits,
 * triggers and the answers to requests after loading. Clients send messages, the test clock is
 * moved on with Pass or Advance, and the messages that arrive are compared with the expected ones,
 * sometimes after the server's state has been changed directly through Game.Do. Characters walk 5
 * units per second, which decides how much time a step needs. Most tests use the host of the base
 * class, but the trigger test starts another one with its own data.
 */
using System.IO.Compression;
using activate_meta;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_lobby;
using trigger_meta;
using Xunit;
using ActiveType_e = activate_meta.ActiveType_e;

namespace Ardo.Tests;

public sealed class WorldTests : WorldHost
{
    /// <summary>Clients can rebuild the content while the server runs. The server must still be able to load maps that it hasn't used yet.</summary>
    [Fact]
    public void A_ground_that_nobody_has_entered_yet_outlives_its_file()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        // The archive has to be closed before Load reads it, because a ZIP file gets its directory
        // only at the end.
        using (ZipArchive pack = ZipFile.Open(Path.Combine(folder, "navmesh.ardo"), ZipArchiveMode.Create))
        using (Stream file = pack.CreateEntry("bundle/navmesh/hill.bytes").Open())
            file.Write([.. "NAV1"u8, .. new byte[8]]);
        GameData data = GameData.Load(folder);
        // The first request for the ground comes after the folder is gone, so Load must have kept
        // what it needs. The entry is called hill and is found as Hill, so case doesn't matter.
        Directory.Delete(folder, recursive: true);
        Assert.NotNull(data.FindGround("Hill"));
    }

    [Fact]
    public void Players_see_each_other_and_who_lives_there()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            Dictionary<SyncVar, int> variables = Variables(self);
            // The hair colour 7 is the one that Play chooses when it creates the character.
            Assert.Equal((1.0, 2.0, 800, 7), (self.Pos_x, self.Pos_z, variables[SyncVar.UNIT_HP], variables[SyncVar.PC_HAIR_COLOR_INDEX]));
            Pass(0.5);
            See(anna, 200);

            TestClient bert = Play("Bert", out CharacterInfo2 other);
            // Messages about a unit carry this ID, so it tells whether Anna hears of Bert or of
            // somebody else.
            int id = Variables(other)[SyncVar.UNIT_INSTANT_ID];
            Pass(0.5);
            fade_in_info seen = See(anna, 100000);
            Assert.Equal(("Bert", id), (seen.Name, Variables(seen)[SyncVar.UNIT_INSTANT_ID]));

            bert.Tell(new cn_zone_move_unit { Dest_x = 4, Dest_z = 6 });
            sn_zone_move_unit move = anna.Expect<sn_zone_move_unit>();
            Assert.Equal((id, 4.0, 6.0, 5.0), (move.UnitId, move.Dest_x, move.Dest_z, move.Speed));
            // Bert starts near (1, 2). From there to (4, 6) it is about 5 units, or one second, so
            // he has arrived before he reports his stop.
            Pass(2);
            bert.Tell(new cn_zone_stop_unit { StopPosition_x = 4, StopPosition_z = 6 });
            Assert.Equal(4, anna.Expect<sn_zone_stop_unit>().StopPosition_x);

            // Whom an obstacle pushes away is at once in the new place, but a character that is still walking runs there.
            bert.Tell(new cn_zone_push_back { DestPosition_x = 4.5, DestPosition_z = 6, UnitAngle_y = 90 });
            sn_zone_push_back push = anna.Expect<sn_zone_push_back>();
            Assert.Equal((id, 4.5, 90.0), (push.UnitId, push.DestPosition_x, push.UnitAngle_y));
            // No time passes between these two messages, so Bert is still walking when he is
            // pushed. Anna therefore gets a stop at the new place instead of a push.
            bert.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 6 });
            bert.Tell(new cn_zone_push_back { DestPosition_x = 4, DestPosition_z = 6 });
            Assert.Equal(4, anna.Expect<sn_zone_stop_unit>().StopPosition_x);

            // A hit makes a sitting character get up, on all screens.
            bert.Tell(new cn_update_ani { Sit = true });
            Assert.True(anna.Expect<sn_update_ani>().Sit);
            Game.Do(() => Realm.World.HitResolver.Damage(AvatarOf("Bert"), AvatarOf("Anna"), 1));
            Assert.False(anna.Expect<sn_update_ani>().Sit);

            // A client that claims a distant position is put back, and all others see that.
            bert.Tell(new cn_zone_stop_unit { StopPosition_x = 50, StopPosition_z = 6 });
            Assert.Equal(4, anna.Expect<sn_event_warp>().WarpArea.X);
            Assert.Equal(id, bert.Expect<sn_event_warp>().UnitInstanceId);
            // What his client has sent before it got that message belongs to the old position.
            bert.Tell(new cn_zone_move_unit { Dest_x = 20, Dest_z = 6 });
            Pass(0.5);
            Assert.Equal(4, Game.Read(() => AvatarOf("Bert").Position.X));

            // A client that has started again doesn't know the units around it, so they have to be sent again.
            anna.Ask<sa_zone_character_info2>(new cq_zone_character_info());
            Pass(0.5);
            Assert.Equal("Bert", See(anna, 100000).Name);

            // The connection just ends, without a logout. Anna must still be told that Bert is
            // gone, and only once.
            bert.Dispose();
            Assert.Equal(id, Assert.Single(anna.Expect<sn_zone_fade_out>().Fade_out_infos).Fade_out_instant_id);
        }
    }

    /// <summary>A change of zone doesn't heal, and characters don't arrive inside each other.</summary>
    [Fact]
    public void Whoever_arrives_is_as_he_was_and_stands_beside_the_others()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 first);
        TestClient bert = Play("Bert", out CharacterInfo2 second);
        using (anna)
        using (bert)
        {
            // Both would start at the same point, so the second one has to be moved aside, but not
            // far away.
            Assert.InRange(Math.Sqrt(Math.Pow(first.Pos_x - second.Pos_x, 2) + Math.Pow(first.Pos_z - second.Pos_z, 2)), 0.9, 5);
            Realm.Accounts.Character character = Find("Anna");
            // 100 is well below the full 800, so any healing on the way would show. With 0 as the
            // character, EnterZone goes on with the one that the client already plays.
            Game.Do(() => Game.PlayerOf(character)!.Avatar!.Hp = 100);
            Assert.Equal(100, Variables(EnterZone(anna, 0).Self)[SyncVar.UNIT_HP]);
        }
    }

    [Fact]
    public void The_weather_is_the_same_for_all_and_changes_with_the_day()
    {
        TestClient anna = Play("Anna");
        Assert.Equal(7, anna.Expect<sn_weather_info>().Weather_meta_id);
        Clock.Advance(TimeSpan.FromMinutes(15));
        Assert.Equal(8, anna.Expect<sn_weather_info>().Weather_meta_id);
        // The weather is sent on each of these entries and not only when it changes, or a player
        // who arrives later wouldn't know it.
        EnterZone(anna, 0);
        Assert.Equal(8, anna.Expect<sn_weather_info>().Weather_meta_id);
        anna.Dispose();
    }

    [Fact]
    public void An_exit_leads_to_the_door_of_the_other_zone_and_the_place_is_kept()
    {
        TestClient anna = Play("Anna");
        anna.Tell(new cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
        // From x = 1 to the exit at 20 it takes 3.8 seconds, so 5 are enough.
        Pass(5);
        sn_event_zone_change change = anna.Expect<sn_event_zone_change>();
        Assert.Equal((RealmHost.Field, -34.0), (change.Zone_meta_id, change.Pos_x));
        // On the way, the character can't do anything, but the client doesn't wait in vain.
        Assert.Equal(result_code.ResultCode_e.IS_NOT_ZONE, anna.Refused<ardo_msg_quest.sa_quest_rewardall>(new ardo_msg_quest.cq_quest_rewardall()));
        (int zone, CharacterInfo2 self) = EnterZone(anna, 0);
        Assert.Equal((RealmHost.Field, -34.0), (zone, self.Pos_x));
        Pass(0.5);
        See(anna, 300);
        Assert.Equal(0, anna.Ask<sa_auth_logout>(new cq_auth_logout()).Flag);
        anna.Dispose();

        // After the restart, the zone and the position can only come from what was saved. The new
        // client must be created afterwards, since it connects to the realm that Host has then.
        Host.Restart();
        using TestClient again = new(Host.Realm);
        again.Login("Anna");
        LobbyCharacterInfo kept = Assert.Single(again.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList);
        Assert.Equal(RealmHost.Field, kept.Zone_meta_id);
        Assert.Equal(-34, EnterZone(again, kept.Db_id).Self.Pos_x);
    }

    [Fact]
    public void Closed_exit_tells_its_requirements()
    {
        zone_meta.zone_data field = Host.Settings.Data!.Find<zone_meta.zone_data>(RealmHost.Field)!;
        (field.Restraint_level, field.Restraint_quest_id) = (5, 77);
        TestClient anna = Play("Anna");
        using (anna)
        {
            Assert.Equal(result_code.ResultCode_e.ZONE_ENTER_BOTH_ERROR, Refusal());
            // A player who fights at the exit to a locked zone gets no message that the zone is locked.
            Fight(DateTime.MaxValue);
            Walk(0);
            Walk(20);
            Assert.False(anna.Has(Id_e.sn_showmessage));
            // A player who runs past that exit gets no message, either, but a player who stops just behind it does.
            Walk(0);
            Fight(default);
            // 28 units take 5.6 seconds, but Walk lets only 5 pass. Anna is at 25 and still
            // running when the messages are checked. The 23.7 units below take 4.74 seconds, so
            // there she has stopped.
            Walk(28);
            Assert.False(anna.Has(Id_e.sn_showmessage));
            Walk(0);
            Walk(23.7);
            Assert.Equal((int)result_code.ResultCode_e.ZONE_ENTER_BOTH_ERROR, anna.Expect<sn_showmessage>().Msg_meta_id);
            Game.Do(() => Find("Anna").Level = 5);
            Assert.Equal(result_code.ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR, Refusal());
            // If the zone is unlocked while the player stands at the exit, the player goes there.
            Game.Do(() => Find("Anna").Get<Realm.Quests.QuestLog>().Done[77] = new(1, DateTime.UnixEpoch));
            // Anna still stands at 20 from the last refusal and sends nothing, so the server
            // itself has to check the exit again.
            Pass(1);
            Assert.Equal(RealmHost.Field, anna.Expect<sn_event_zone_change>().Zone_meta_id);
        }

        void Walk(double x)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = x, Dest_z = 2 });
            Pass(5);
        }

        // AvatarOf calls Game.Read inside Game.Do, so the two must be allowed to nest.
        void Fight(DateTime until) =>
            Game.Do(() => AvatarOf("Anna").LastFightAt = until);

        // Walks away from the exit first, so that Anna arrives there anew and gets a new message.
        // Returns the reason and takes that message out of the queue, which the later checks for
        // no message rely on.
        result_code.ResultCode_e Refusal()
        {
            Walk(0);
            Walk(20);
            Assert.False(anna.Has(Id_e.sn_event_zone_change));
            return (result_code.ResultCode_e)anna.Expect<sn_showmessage>().Msg_meta_id;
        }
    }

    [Fact]
    public void Somebody_elses_character_stays_where_it_is()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            Dictionary<SyncVar, int> variables = Variables(self);
            using TestClient thief = new(Host.Realm);
            // The thief has an account of his own but no character. He asks for Anna's, with the
            // ID from her variables.
            thief.Login("thief");
            Assert.Equal(result_code.ResultCode_e.CHARACTER_NOT_FOUND,
                thief.Refused<sa_zone_enter>(new cq_zone_enter { Character_db_id = variables[SyncVar.PC_DB_ID2] }));
        }
    }

    [Fact]
    public void The_list_requests_after_a_load_never_leave_the_player_waiting()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            // Ask waits for the answer, so a request that the server ignored would fail here even
            // though a new character has nothing to list.
            Assert.Empty(anna.Ask<ardo_msg_inventory.sa_collection_list>(new ardo_msg_inventory.cq_collection_list()).Collections);
            Assert.Empty(anna.Ask<ardo_msg_inventory.sa_costume_list>(new ardo_msg_inventory.cq_costume_list()).Costumes);
            Assert.Equal(ardo_msg_inventory.making_type_e.seafish,
                anna.Ask<ardo_msg_inventory.sa_making_list>(new ardo_msg_inventory.cq_making_list { Type = ardo_msg_inventory.making_type_e.seafish }).Type);
            // This one request is answered with two lists, first mail and then notice, so it is
            // sent with Send and each answer is awaited separately.
            anna.Send(new ardo_msg_mail.cq_mail_list { Box_type = ardo_msg_mail.mail_box_type_e.last });
            foreach (ardo_msg_mail.mail_box_type_e box in new[] { ardo_msg_mail.mail_box_type_e.mail, ardo_msg_mail.mail_box_type_e.notice })
                Assert.Equal(box, anna.Expect<ardo_msg_mail.sa_mail_list>().Box_type);
            Assert.NotNull(anna.Ask<ardo_msg_rank.sn_myrank_infos>(new ardo_msg_rank.cq_myrank_infos()).Rank_infos);
            Assert.Equal(result_code.ResultCode_e.GUILD_NOT_MEMBER,
                anna.Refused<ardo_msg_guild.sa_guild_buff_levelup>(new ardo_msg_guild.cq_guild_buff_levelup()));
        }
    }

    [Fact]
    public void Window_trigger_fires_once_per_visit()
    {
        GameData data = RealmHost.World();
        // The trigger lies at (1, 2), where a new character appears, so Anna is inside without
        // walking. Active_in refers to the activation with the same ID, 7. The data is completed
        // before the host starts with it.
        data.With(
            new trigger_data { Meta_id = 7, Zone_meta_id = RealmHost.Town, X = 1, Z = 2, Radius = 2, Active_in = 7 },
            new activate_data { Meta_id = 7, Data = [new() { Active_type = ActiveType_e.TimeSpace }] });
        using WorldHost worldHost = new(data);
        using TestClient anna = worldHost.Play("Anna");
        worldHost.Pass(2);
        Assert.Equal(ActiveType_e.TimeSpace, anna.Expect<sn_enter_trigger>().Type);
        // Anna hasn't left the circle, so more time alone must not fire the trigger again.
        worldHost.Pass(2);
        Assert.False(anna.Has(Id_e.sn_enter_trigger));
    }
}
