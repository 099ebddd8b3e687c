/*
 * Builds game data for two mini games and puts players into a running game. Make extends the data
 * of RealmHost.World() with two zones, the rules these point to and the things used there. Begin
 * needs a host whose data has the zone asked for, since the result of that lookup is used
 * unchecked. It creates the game through the caller's delegate, sends the clients in and lets a
 * little time pass before handing the game back.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using ardo_define;
using buff_meta;
using funkyfunky_meta;
using gimmick_meta;
using minigame_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Tests;

/// <summary>The test world with the maps of the dance game and the delivery game.</summary>
static class MiniGameWorld
{
    public const int Floor = 41, Bakery = 42, Bun = 941, Tart = 943, Goose = 40961;

    /// <summary>Begins a game for these players, who enter it and wait for the start.</summary>
    public static T Begin<T>(WorldHost worldHost, int zone, Func<GameServer, zone_data, List<Character>, T> make, params TestClient[] players)
        where T : MiniGame
    {
        GameServer server = worldHost.Game;
        // Characters are chosen by position, not by client: the first is Anna and any later one
        // Bert. The clients must come in that order, and a third would put Bert into the list
        // twice.
        T game = server.Read(() => make(server, server.Data.Find<zone_data>(zone)!,
            [.. players.Select((_, i) => server.Accounts.FindCharacter(i == 0 ? "Anna" : "Bert")!)]));
        foreach (TestClient player in players)
            WorldHost.EnterZone(player, 0);
        worldHost.Pass(0.5);
        return game;
    }

    public static GameData Make()
    {
        GameData data = RealmHost.World();
        // Entries refer to each other by id, so both ends must change together: zone 41 names
        // rules 802, which name note list 1, and buff 9431 names ability 8303. The reward ranges
        // meet without a gap: 39 still belongs to reward 1, 40 to reward 2.
        data.With(
            new zone_data { Meta_id = Floor, Type = AreaType_e.MiniGame, Zone_ex_meta_id = 802, StartPosition = new() },
            new zone_data { Meta_id = Bakery, Type = AreaType_e.MiniGame, Zone_ex_meta_id = 804, StartPosition = new() },
            new minigame_data
            {
                Meta_id = 802, Type = minigame_type.funkyfunky, Time_play = 25_000, Funkyfunkys = [new() { Funkyfunky_meta_id = 1 }],
                Points = [new() { Point_type = MiniPointType_e.great, Value = 10, Point_num = 10 }, new() { Point_type = MiniPointType_e.good, Point_num = 6 }],
            },
            new minigame_data
            {
                Meta_id = 804, Type = minigame_type.pet, Time_play = 20_000,
                Points = [new() { Value = Bun, Point_num = 5 }, new() { Value = Tart, Point_num = 20 }],
                Rewards = [new() { Max_value = 39, Reward_meta_id = 1 }, new() { Min_value = 40, Max_value = 999, Reward_meta_id = 2 }],
            },
            new funkyfunky_data
            {
                Meta_id = 1,
                NoteGroups =
                [
                    new() { State = state_e.Note, Bgm_time = 2000, Random_amount = 3 },
                    new() { State = state_e.Note, Bgm_time = 11_000, Random_amount = 5 },
                ],
            },
            new unit_data { Meta_id = Goose, UnitType = UnitType_e.Npc, Walk_speed = 4 },
            new ability_data { Meta_id = 8303, AbilityType01 = StatType_e.State_Stun, Value01 = 1 },
            new buff_data
            {
                Meta_id = 9431, BuffFunction = BuffFunction_e.Paramater, Result_type = BuffResultType.Debuff,
                Level_data_list = [new() { Duration_time = 8000, Ability_meta_id = 8303 }],
            },
            new buff_data { Meta_id = 9459, BuffFunction = BuffFunction_e.ReleaseDebuff, Level_data_list = [new()] });
        // Gives 941, 943, 951 and 953. Each id is entered both as a gimmick and as a unit, whose
        // Unit_ex_meta_id leads back to the gimmick.
        foreach (int thing in (int[])[Bun, Tart, Bun + 10, Tart + 10])
        {
            data.With(
                new gimmick_data
                {
                    Meta_id = thing, Default_state = ObjectStateType_e.Close, Casting_time = 100, Cooltime = 200, Casting_range = 50,
                },
                new unit_data { Meta_id = thing, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = thing });
        }
        return data;
    }
}
