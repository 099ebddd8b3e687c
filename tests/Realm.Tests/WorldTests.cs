using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_lobby;
using Xunit;

namespace Ardo.Tests;

public sealed class WorldTests : IDisposable
{
    private readonly RealmHost m_host = new();

    public void Dispose() => m_host.Dispose();

    /// <summary>Logs in, makes a character and walks the whole way into its zone.</summary>
    private (TestClient Client, CharacterInfo2 Self) Play(string user, long character = 0)
    {
        TestClient client = new(m_host.Realm);
        client.Login(user);
        if (character == 0)
        {
            character = client.Ask<sa_lobby_add_character>(Id_e.cq_lobby_add_character, new cq_lobby_add_character
            {
                AddCharacterInfo = new() { Name = user, Meta_id = RealmHost.Warrior, JobType = JobType_e.Warrior, HairColorIndex = 7 },
            }).AddLobbyCharacterInfo.Db_id;
        }
        return (client, EnterZone(client, character).Self);
    }

    private static (int Zone, CharacterInfo2 Self) EnterZone(TestClient client, long character)
    {
        int zone = client.Ask<sa_zone_enter>(Id_e.cq_zone_enter, new cq_zone_enter { Character_db_id = character }).Zone_meta_id;
        client.Send(Id_e.cq_zone_character_info, new cq_zone_character_info());
        CharacterInfo2 self = client.Expect<sa_zone_character_info2>(Id_e.sa_zone_character_info2).CharacterInfo;
        client.Ask<sa_zone_loading_complete>(Id_e.cq_zone_loading_complete, new cq_zone_loading_complete());
        return (zone, self);
    }

    private static Dictionary<SyncVar, int> Variables(CharacterInfo2 self) => SyncVars.Decode(self.Sync_var_size, self.Sync_var_mask, self.Sync_var_values);

    private static Dictionary<SyncVar, int> Variables(fade_in_info unit) => SyncVars.Decode(unit.Sync_var_size, unit.Sync_var_mask, unit.Sync_var_values);

    private static fade_in_info See(TestClient client, int unitMetaId)
    {
        while (true)
        {
            fade_in_info? found = client.Expect<sn_zone_fade_in>(Id_e.sn_zone_fade_in).Fade_in_units.Find(u => Variables(u)[SyncVar.UNIT_META_ID] == unitMetaId);
            if (found is not null)
                return found;
        }
    }

    // The realm's steps come in real time; the clock says how far each of them goes.
    private void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.25)
        {
            m_host.Clock.Advance(TimeSpan.FromSeconds(0.25));
            Thread.Sleep(60);
        }
    }

    [Fact]
    public void Players_see_each_other_and_who_lives_there()
    {
        (TestClient anna, CharacterInfo2 self) = Play("Anna");
        using (anna)
        {
            Dictionary<SyncVar, int> variables = Variables(self);
            Assert.Equal((1.0, 2.0, 800, 7), (self.Pos_x, self.Pos_z, variables[SyncVar.UNIT_HP], variables[SyncVar.PC_HAIR_COLOR_INDEX]));
            Pass(0.5);
            See(anna, 200);

            (TestClient bert, CharacterInfo2 other) = Play("Bert");
            int id = Variables(other)[SyncVar.UNIT_INSTANT_ID];
            Pass(0.5);
            fade_in_info seen = See(anna, 100000);
            Assert.Equal(("Bert", id), (seen.Name, Variables(seen)[SyncVar.UNIT_INSTANT_ID]));

            bert.Send(Id_e.cn_zone_move_unit, new cn_zone_move_unit { Dest_x = 4, Dest_z = 6 });
            sn_zone_move_unit move = anna.Expect<sn_zone_move_unit>(Id_e.sn_zone_move_unit);
            Assert.Equal((id, 4.0, 6.0, 5.0), (move.UnitId, move.Dest_x, move.Dest_z, move.Speed));
            Pass(2);
            bert.Send(Id_e.cn_zone_stop_unit, new cn_zone_stop_unit { StopPosition_x = 4, StopPosition_z = 6 });
            Assert.Equal(4, anna.Expect<sn_zone_stop_unit>(Id_e.sn_zone_stop_unit).StopPosition_x);

            // Nobody jumps: who claims to stand elsewhere is put back, for all to see.
            bert.Send(Id_e.cn_zone_stop_unit, new cn_zone_stop_unit { StopPosition_x = 50, StopPosition_z = 6 });
            Assert.Equal(4, anna.Expect<sn_event_warp>(Id_e.sn_event_warp).WarpArea.X);
            Assert.Equal(id, bert.Expect<sn_event_warp>(Id_e.sn_event_warp).UnitInstanceId);

            bert.Dispose();
            Assert.Equal(id, Assert.Single(anna.Expect<sn_zone_fade_out>(Id_e.sn_zone_fade_out).Fade_out_infos).Fade_out_instant_id);
        }
    }

    [Fact]
    public void An_exit_leads_to_the_door_of_the_other_zone_and_the_place_is_kept()
    {
        (TestClient anna, _) = Play("Anna");
        anna.Send(Id_e.cn_zone_move_unit, new cn_zone_move_unit { Dest_x = 20, Dest_z = 2 });
        Pass(5);
        sn_event_zone_change change = anna.Expect<sn_event_zone_change>(Id_e.sn_event_zone_change);
        Assert.Equal((RealmHost.Field, -34.0), (change.Zone_meta_id, change.Pos_x));
        (int zone, CharacterInfo2 self) = EnterZone(anna, 0);
        Assert.Equal((RealmHost.Field, -34.0), (zone, self.Pos_x));
        Pass(0.5);
        See(anna, 300);
        Assert.Equal(0, anna.Ask<sa_auth_logout>(Id_e.cq_auth_logout, new cq_auth_logout()).Flag);
        anna.Dispose();

        m_host.Restart();
        using TestClient again = new(m_host.Realm);
        again.Login("Anna");
        LobbyCharacterInfo kept = Assert.Single(again.Ask<sa_lobby_characterlist>(Id_e.cq_lobby_characterlist, new cq_lobby_characterlist()).LobbycharacterInfoList);
        Assert.Equal(RealmHost.Field, kept.Zone_meta_id);
        Assert.Equal(-34, EnterZone(again, kept.Db_id).Self.Pos_x);
    }

    [Fact]
    public void Somebody_elses_character_stays_where_it_is()
    {
        (TestClient anna, CharacterInfo2 self) = Play("Anna");
        using (anna)
        {
            Dictionary<SyncVar, int> variables = Variables(self);
            using TestClient thief = new(m_host.Realm);
            thief.Login("thief");
            Assert.Equal(result_code.ResultCode_e.CHARACTER_NOT_FOUND, thief.AskRefused(Id_e.cq_zone_enter,
                new cq_zone_enter { Character_db_id = variables[SyncVar.PC_DB_ID2] }, Id_e.sa_zone_enter));
        }
    }

    [Fact]
    public void The_list_requests_after_a_load_never_leave_the_player_waiting()
    {
        (TestClient anna, _) = Play("Anna");
        using (anna)
        {
            Assert.Empty(anna.Ask<ardo_msg_inventory.sa_collection_list>(Id_e.cq_collection_list, new ardo_msg_inventory.cq_collection_list()).Collections);
            Assert.Empty(anna.Ask<ardo_msg_inventory.sa_costume_list>(Id_e.cq_costume_list, new ardo_msg_inventory.cq_costume_list()).Costumes);
            Assert.Equal(ardo_msg_inventory.making_type_e.seafish, anna.Ask<ardo_msg_inventory.sa_making_list>(Id_e.cq_making_list,
                new ardo_msg_inventory.cq_making_list { Type = ardo_msg_inventory.making_type_e.seafish }).Type);
            Assert.Equal(result_code.ResultCode_e.INVALID_PARAMETER, anna.AskRefused(Id_e.cq_guild_buff_levelup, new ardo_msg_guild.cq_guild_buff_levelup(), Id_e.sa_guild_buff_levelup));
        }
    }
}
