/*
 * Tests vehicles by sending client requests to a running server and comparing both the answers and
 * the server's state. The constructor first adds two vehicles, their items and pieces, food and
 * abilities to the game data, with small numbers from which the expected results follow. Each test
 * then plays with Anna alone, because the helper properties at the end read the avatar of the only
 * player. The steps within a test build on each other, so their order and the counts of the items
 * given matter.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Vehicles;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using levelbonus_meta;
using money_meta;
using result_code;
using vehicle_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Vehicles: summoning, feeding, upgrading and riding, with their costs.</summary>
public sealed class VehicleTests : WorldHost
{
    const int Stag = 5, Boar = 6, StagItem = 700, BoarItem = 701, Ribbon = 702, Slipper = 703, Oats = 704, Strong = 5, Fast = 6, AllTogether = 7;

    public VehicleTests() => Game.Do(() =>
    {
        // Extra_value depends on the kind: the vehicle's ID for a vehicle or its pieces, the
        // experience per unit for food. Pieces and food need large stacks, because the tests add
        // to a stack and go on using its ID.
        static item_data Item(int id, ItemType_e type, Extra_Type_e kind, int value, short stack = 1) =>
            new() { Meta_id = id, Item_type = type, Extra_type = kind, Extra_value = value, StackCount = stack };
        Game.Data.With(
            Item(StagItem, ItemType_e.Vehicle, Extra_Type_e.Vehicle_meta_id, Stag),
            Item(BoarItem, ItemType_e.Vehicle, Extra_Type_e.Vehicle_meta_id, Boar),
            Item(Ribbon, ItemType_e.Piece, Extra_Type_e.Vehicle_meta_id, Stag, 999),
            Item(Slipper, ItemType_e.Piece, Extra_Type_e.Vehicle_meta_id, Boar, 999),
            Item(VehicleManagement.SaddlePiece, ItemType_e.Piece, 0, 0, 999),
            Item(Oats, ItemType_e.EtcFood, Extra_Type_e.Vehicle_AddExp, 100, 99));
        // Max_exp counts from the start and not from the last level: 100 lead to level 2 and 300
        // to level 3. A Normal vehicle costs 3 pieces and ends at level 2. Magic costs 2 more and
        // allows level 3.
        static vehicle_data Mount(int id, int item, int piece) => new()
        {
            Meta_id = id, Item_meta_link = item, Item_piece_meta_link = piece, MoveSpeed = 200,
            Vehicle_levels = [new() { Max_exp = 100 }, new() { Max_exp = 300, AbilityMetaId = Strong }, new() { Max_exp = 600, AbilityMetaId = Strong }],
            Vehicle_upgrades = [new() { Grade = ItemGrade_e.Normal, NeedCount = 3, MaxLevel = 2 },
                new() { Grade = ItemGrade_e.Magic, NeedCount = 2, MaxLevel = 3, AbilityMetaId = Fast }],
        };
        Game.Data.With(
            Mount(Stag, StagItem, Ribbon),
            Mount(Boar, BoarItem, Slipper),
            new levelbonus_data { Meta_id = 89119001, Bonus_info_list = [new() { Total_level = 4, Ability_meta_id = AllTogether }] },
            new ability_data { Meta_id = Strong, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 10 },
            new ability_data { Meta_id = AllTogether, AbilityType01 = StatType_e.MaxHp_Base, Value01 = 100 },
            new ability_data { Meta_id = Fast, AbilityType01 = StatType_e.VehicleMoveSpeed_Rate, Value01 = 1000 });
        Game.Data.Find<zone_meta.zone_data>(RealmHost.Town)!.Vehicle = true;
    });

    [Fact]
    public void Somebody_comes_for_his_pieces_eats_gets_a_star_and_runs_faster()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        int health = MaxHp;
        long ribbons = Give(character, Ribbon, 2), oats = Give(character, Oats, 9);
        cq_vehicle_summon call = new() { Vehicle_piece_item_db_id = ribbons };
        // Oats are no pieces at all, and two ribbons are one too few, so the two calls are refused
        // for different reasons.
        Assert.Equal(ResultCode_e.VEHICLE_SUMMON, anna.Refused<sa_vehicle_summon>(new cq_vehicle_summon { Vehicle_piece_item_db_id = oats }));
        Assert.Equal(ResultCode_e.VEHICLE_WRONG_SUMMON_PIECE_COUNT, anna.Refused<sa_vehicle_summon>(call));
        Give(character, Ribbon, 2);
        ItemInfo stag = anna.Ask<sa_vehicle_summon>(call).Vehicle_item_info;
        // Three pieces are used for the summoning and the fourth stays with the vehicle, which is equipped at once.
        Assert.Equal((StagItem, ItemGrade_e.Normal, 1, 0, stag.Item_db_id),
            (stag.Item_meta_id, stag.Item_grade, stag.Item_piece_count, Inventory.CountOf(character, Ribbon), Waiting));

        cq_vehicle_enhance Meal(int count) => new() { Targetitemdbid = stag.Item_db_id, Materials = [new() { Itemdbid = oats, ItemCount = count }] };
        // There are nine oats, so 10 is one too many.
        foreach (int lie in (int[])[0, -1, 10])
            Assert.Equal(ResultCode_e.VEHICLE_ENHANCE, anna.Refused<sa_vehicle_enhance>(Meal(lie)));
        cq_vehicle_upgrade star = new() { Vehicle_item_db_id = stag.Item_db_id };
        // At level 1 of 2 the level is reported, although a piece is missing, too.
        Assert.Equal(ResultCode_e.VEHICLE_UPGRADE_MAX_LEVEL, anna.Refused<sa_vehicle_upgrade>(star));
        ItemInfo fed = anna.Ask<sa_vehicle_enhance>(Meal(3)).ResultItem;
        // The vehicle's grade limits its level.
        Assert.Equal((2, 100, health + 10), (fed.Item_reinforce_level, fed.Item_exp, MaxHp));
        Assert.Equal(ResultCode_e.VEHICLE_LEVEL_LIMIT, anna.Refused<sa_vehicle_enhance>(Meal(1)));

        // The vehicle holds one of the two pieces needed. The ribbon given next completes them,
        // and the upgrade uses both.
        Assert.Equal(ResultCode_e.VEHICLE_WRONG_UPGRADE_PIECE_COUNT, anna.Refused<sa_vehicle_upgrade>(star));
        Give(character, Ribbon, 1);
        ItemInfo raised = anna.Ask<sa_vehicle_upgrade>(star).Vehicle_item_info;
        Assert.Equal((ItemGrade_e.Magic, 0), (raised.Item_grade, raised.Item_piece_count));
        // The data has no grade above Magic.
        Assert.Equal(ResultCode_e.VEHICLE_UPGRADE, anna.Refused<sa_vehicle_upgrade>(star));
        // The 100 experience from before and 2 * 100 from this meal make 300, which is level 3.
        Assert.Equal(3, anna.Ask<sa_vehicle_enhance>(Meal(2)).ResultItem.Item_reinforce_level);
        // The vehicle is twice as fast as walking, and 10 % faster for the higher grade.
        Assert.Equal(11, anna.Ask<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = Stag, VehicleDBid = stag.Item_db_id }).MaxSpeed, 3);
    }

    [Fact]
    public void One_vehicle_is_active_and_duplicates_become_pieces()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        long stag = Give(character, StagItem, 1), boar = Give(character, BoarItem, 1);
        Assert.Equal(stag, Waiting);
        anna.Ask<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = Stag, VehicleDBid = stag });
        // Changing the vehicle dismounts the player first, and the old one can't be ridden any more.
        anna.Ask<sa_vehicle_change>(new cq_vehicle_change { Vehicle_item_dbid = boar });
        Assert.Equal((boar, 0), (Waiting, Avatar.Variables[SyncVar.PC_VEHICLE_META_ID]));
        Assert.Equal(ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS, anna.Refused<sa_zone_vehicle>(new cq_zone_vehicle { VehicleId = Stag, VehicleDBid = stag }));
        // Zero, a negative number and an ID that she doesn't own leave no vehicle active. The boar
        // is chosen again in each round, so that the 0 comes from this request and not from the
        // one before.
        foreach (long none in (long[])[0, -1, boar + 1000])
        {
            anna.Ask<sa_vehicle_change>(new cq_vehicle_change { Vehicle_item_dbid = boar });
            anna.Ask<sa_vehicle_change>(new cq_vehicle_change { Vehicle_item_dbid = none });
            Assert.Equal(0, Waiting);
        }

        // A second vehicle of the same type becomes universal pieces. Another vehicle takes only as many of them as it needs.
        Game.Do(() => Game.Inventory.Give(character, StagItem, 1));
        Assert.Equal((1, 3), (Inventory.CountOf(character, StagItem), Wallet.AmountOf(character, money_type_e.vehicle_piece)));
        cq_vehicle_universal_piece_use Saddles(int count) => new() { Vehicle_item_db_id = boar, Use_piece_count = count, Vehicle_meta_id = Boar };
        // The boar has no pieces yet and needs 2 for Magic, so 3 is refused although the wallet
        // holds 3.
        foreach (int lie in (int[])[0, -1, 3, int.MaxValue])
            Assert.Equal(ResultCode_e.VEHICLE_WRONG_UNIVERSAL_USE_PIECE_COUNT, anna.Refused<sa_vehicle_universal_piece_use>(Saddles(lie)));
        Assert.Equal(2, anna.Ask<sa_vehicle_universal_piece_use>(Saddles(2)).Vehicle_item_info.Item_piece_count);
        Assert.Equal(1, Wallet.AmountOf(character, money_type_e.vehicle_piece));

        // Duplicates that come while the player is away don't count for the stats when he returns.
        int health = MaxHp;
        Close(anna);
        // Stag and boar have level 1 each. If the two duplicates counted, the levels would add up
        // to 4, and AllTogether would give 100 more health.
        Game.Do(() => Game.Inventory.Give(Find("Anna"), StagItem, 2));
        using TestClient again = Play("Anna", character.Id);
        Assert.Equal((1, health), (Inventory.CountOf(Find("Anna"), StagItem), MaxHp));
    }

    /// <summary>
    /// Single throws unless exactly one player is in the game, so this can't be used while a second
    /// client plays.
    /// </summary>
    Avatar Avatar => Game.Players.Single().Avatar!;

    /// <summary>
    /// The 64-bit ID is split into two variables, the upper half in the first. The cast to uint
    /// keeps a negative lower half from overwriting the upper one: 1 and -1 give 8589934591 and not
    /// -1. Missing variables count as 0, which means that no vehicle is active.
    /// </summary>
    long Waiting =>
        ((long)Avatar.Variables.GetValueOrDefault(SyncVar.PC_ACTIVE_VEHICLE_DB_ID1) << 32)
        | (uint)Avatar.Variables.GetValueOrDefault(SyncVar.PC_ACTIVE_VEHICLE_DB_ID2);

    int MaxHp => Avatar.MaxHp;
}
