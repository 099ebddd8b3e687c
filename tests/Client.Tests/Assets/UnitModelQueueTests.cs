/*
 * Checks which units get their models first, and who is refused when the crowd is full. Each test
 * brings units in through Come, lets the game run with Step or Pass, and then asks HasModel who
 * has been served. Ids, distances and party numbers are chosen so that only the rule under test
 * explains the result.
 */
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using unit_meta;
using zone_meta;

namespace Ardo.Assets;

/// <summary>The order in which units get their models, and which units have to wait for theirs.</summary>
public sealed class UnitModelQueueTests : PlayerHost
{
    const int WOLF = 200, SMITH = 201, STRANGER = 202;

    readonly Main m_main = new Node("main").Add<Main>();

    public UnitModelQueueTests()
    {
        // Main is here only to hold m_OtherPCMaxCount, which the crowd test lowers.
        m_main.Enabled = false;
        MetaTable.Instance.With(
            new unit_data { Meta_id = WARRIOR, UnitType = UnitType_e.Pc, Unit_ex_meta_id = 1, Run_speed = 5, Walk_speed = 1.5, Height = 1.6 },
            new unit_data { Meta_id = WOLF, UnitType = UnitType_e.Monster, Look = Look, Run_speed = 1, Walk_speed = 1 },
            new unit_data { Meta_id = SMITH, UnitType = UnitType_e.Npc, Look = Look, Run_speed = 1, Walk_speed = 1 },
            new unit_data { Meta_id = STRANGER, UnitType = UnitType_e.Pc, Unit_ex_meta_id = 1, Look = Look, Run_speed = 1, Walk_speed = 1 });
    }

    /// <summary>Path of a model. Any template that exists will do.</summary>
    static string Look => "effect/prefabs/ui/fx_ui_slot_swap_2";

    /// <summary>
    /// The id also serves as PC_DB_ID2, so the party and friend lists can name a unit by the same
    /// number. A party of 0 stands for none.
    /// </summary>
    void Come(int id, int meta, float away, int party = 0)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
        {
            [SyncVar.UNIT_META_ID] = meta, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 10, [SyncVar.UNIT_MAXHP] = 10,
            [SyncVar.PC_PARTY_ID1 + 1] = party, [SyncVar.PC_DB_ID2] = id,
        });
        Units.FadeIn(
            [new fade_in_info { Name = "", Pos_x = away, Move_speed = 1, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values }]);
    }

    /// <summary>
    /// The unit must have come in before, since a missing one isn't checked for.
    /// </summary>
    bool HasModel(int id) => Units.GetUnit(id)!.p_UnitParts is not null;

    [Fact]
    public void TownsfolkComeFirstAndThenWhoeverIsNearest()
    {
        Come(20, WOLF, 9);
        Come(21, WOLF, 3);
        Come(22, SMITH, 20);
        List<int> order = [];
        // The limit of 60 steps lets a model that never comes fail the assertion instead of
        // hanging the test.
        for (int i = 0; i < 60 && order.Count < 3; i++)
        {
            Step();
            // Units served in the same step are added in the order 20, 21, 22, so the expected 22,
            // 21, 20 also requires a separate step for each.
            order.AddRange(((int[])[20, 21, 22]).Where(id => HasModel(id) && !order.Contains(id)));
        }
        Assert.Equal([22, 21, 20], order);
    }

    [Fact]
    public void AFullCrowdLetsOnlyFriendsIn()
    {
        // With room for one, 30 takes the place and 31 has to wait.
        m_main.m_OtherPCMaxCount = 1;
        Pc.p_UnitData[SyncVar.PC_PARTY_ID1 + 1] = 5;
        Come(30, STRANGER, 1);
        Pass(0.3f);
        Come(31, STRANGER, 8);
        Pass(0.3f);
        Assert.Equal((true, false), (HasModel(30), HasModel(31)));
        Come(32, STRANGER, 2, party: 5);
        Pass(0.3f);
        Assert.Equal((true, false), (HasModel(32), HasModel(31)));
        // The client knows party members and friends from the lists that the server has sent.
        DataManager.Instance.Access<Party>().SetPartyMembers([new() { Pc_db_id = 40, Instant_id = 40, Position = new() }]);
        DataManager.Instance.Access<Friend>().SetFriendList(ardo_msg_define.social_relationship._friend, [new() { Pc_db_id = 41 }]);
        Come(40, STRANGER, 9);
        Come(41, STRANGER, 9);
        Pass(0.5f);
        // 40 and 41 stand at 9, farther off than 31 at 8, so nearness can't be what lets them in.
        Assert.Equal((true, true, false), (HasModel(40), HasModel(41), HasModel(31)));
        World.SetZoneMetaData(TOWN);
        // In a colosseum the limit doesn't hold 31 back, although nobody has left.
        MetaTable.Instance.Get<zone_data>(TOWN)!.Type = ardo_define.AreaType_e.Colosseum;
        Pass(0.3f);
        Assert.True(HasModel(31));
    }
}
