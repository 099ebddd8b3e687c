/*
 * Sends the client the messages that a server sends about hot spots and pools, then checks what
 * HotSpotManager and AutoPCLogic make of them. Each test first sets up the meta data that the
 * messages refer to. The state lives in shared singletons, and the first test releases the manager
 * at its end.
 */
using Ardo.Auto;
using Ardo.Data;
using ardo_msg_area;
using hotspot_meta;

namespace Ardo.World;

/// <summary>The time that the client shows for a stay at a hot spot or in a spa equals the server's.</summary>
public class HotSpotTests : PlayerHost
{
    const int SPRING = 1, POOL = 5, SALT = 9;

    [Fact]
    public void WhoComesBackAfterALostLineGoesOnWithHisStay()
    {
        MetaTable.Instance.With(new hotspot_data { Meta_id = SPRING, Type = hotspot_type_e.spa });
        ConfigManager.Instance.config.hotspot.list = ConfigManager.Instance.config.bath.list = [new() { stay_time_sec = 60 }, new() { stay_time_sec = 120 }];
        // After 90 s the stay is past the 60 s limit and halfway to the 120 s one, which gives
        // step 1 and (90 - 60) / (120 - 60) = 0.5. The limits therefore count from the entry, not
        // from each other.
        long since = TimeManager.ServerTicks - (TimeSpan.TicksPerSecond * 90);
        HotSpotManager spot = HotSpotManager.Instance;
        FakeServerMessages.Take(new sn_enter_hotspot { Hotspot_meta_id = SPRING, Enter_time = since });
        FakeServerMessages.Take(new sn_spa_update { Trigger_meta_id = POOL, Buff_meta_id = SALT, Spa_duration = 600_000 });
        FakeServerMessages.Take(new sn_enter_spa { Trigger_meta_id = POOL, Buff_meta_id = SALT, Enter_time = since });
        foreach (TimeStepInfo? stay in new[] { spot.GetHotSpotTimeStepInfo(), spot.GetBathSpaTimeStepInfo() })
            Assert.Equal((1, 1, 0.5f), (stay!.Step, stay.LastAnnounced, stay.Value));
        // When the player enters another pool, a new stay begins.
        FakeServerMessages.Take(new sn_spa_update { Trigger_meta_id = POOL + 1, Buff_meta_id = SALT, Spa_duration = 600_000 });
        FakeServerMessages.Take(new sn_enter_spa { Trigger_meta_id = POOL + 1, Buff_meta_id = SALT, Enter_time = TimeManager.ServerTicks });
        Assert.Equal(0, spot.GetBathSpaTimeStepInfo()!.Step);
        spot.Release();
    }

    [Fact]
    public void WhoIsLedOutOfAWarmPlaceMountsOutsideIt()
    {
        MetaTable.Instance.With(new hotspot_data { Meta_id = SPRING, Type = hotspot_type_e.spa });
        World.ZoneMetaData!.Vehicle = true;
        DataManager.Instance.Access<Vehicle>().EquipVehicleItemDbid = 1;
        // The vehicle is allowed before the message arrives, so the refusal after it can only come
        // from the hot spot.
        Assert.True(AutoPCLogic.IsVechicleAble(Pc));
        FakeServerMessages.Take(new sn_enter_hotspot { Hotspot_meta_id = SPRING });
        Assert.False(AutoPCLogic.IsVechicleAble(Pc));
        HotSpotManager.Instance.LeaveHotSpot();
        Assert.True(AutoPCLogic.IsVechicleAble(Pc));
    }
}
