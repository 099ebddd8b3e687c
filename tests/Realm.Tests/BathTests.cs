/*
 * Checks the steps of a bath with a small world of its own, in which a hotspot gives level 1 of a
 * buff after 10 seconds and level 2 after 25. The test lets time pass, counts the buff messages,
 * then warps the player away and expects the buff to stay.
 */
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_buff;
using Xunit;

namespace Ardo.Tests;

/// <summary>A warm bath gives more, the longer one sits in it.</summary>
public sealed class BathTests : IDisposable
{
    private const int Bath = 3, Blessing = 9031;

    private readonly Journey m_journey = new(new RealmHost(settings => settings with { Data = World() }));

    public void Dispose() => m_journey.Dispose();

    [Fact]
    public void Each_step_comes_once_and_goes_along_when_one_leaves()
    {
        using TestClient anna = m_journey.Play("Anna").Client;
        m_journey.Pass(2);
        Assert.Equal(Bath, anna.Expect<sn_enter_hotspot>(Id_e.sn_enter_hotspot).Hotspot_meta_id);
        // At most 8 seconds in the bath, so the first step at 10 must not have come yet. After 20
        // more it is at least 26, and both steps are due.
        m_journey.Pass(6);
        Assert.False(anna.Has(Id_e.sn_buff_attach));
        m_journey.Pass(20);
        // The calls run from left to right and each takes one message, so this also checks the
        // order of the levels.
        Assert.Equal([1, 2], new[] { Next(), Next() });
        Assert.False(anna.Has(Id_e.sn_buff_attach));

        // Far outside the radius of 4 around (1, 2), so the player leaves the hotspot.
        m_journey.Host.Realm.Game!.Do(() => m_journey.Host.Realm.Game!.Players.Single().Avatar!.Warp(new(40, 0, 40)));
        m_journey.Pass(2);
        anna.Expect<sn_leave_hotspot>(Id_e.sn_leave_hotspot);
        Assert.False(anna.Has(Id_e.sn_buff_detach));

        int Next() => anna.Expect<sn_buff_attach>(Id_e.sn_buff_attach).Info2.Buff_level;
    }

    private static Realm.Rules.GameData World()
    {
        Realm.Rules.GameData data = new(RealmHost.World()) { Limits = new() { Bath = new() { Steps = [new() { Seconds = 10 }, new() { Seconds = 25 }] } } };
        data.Add(new trigger_meta.container { Infos = new() { [Bath] = new() { Meta_id = Bath, Zone_meta_id = RealmHost.Town, X = 1, Z = 2, Radius = 4, Active_in = Bath } } });
        data.Add(new activate_meta.container { Infos = new() { [Bath] = new() { Meta_id = Bath, Data = [new() { Active_type = activate_meta.ActiveType_e.Hotspot, Meta_id = Bath }] } } });
        // The same list serves all seven days, so the result doesn't depend on the weekday.
        List<hotspot_meta.hotspot_skill> each = [new() { Job_type = JobType_e.All, Buff_meta_id = Blessing }];
        data.Add(new hotspot_meta.container
        {
            Infos = new() { [Bath] = new() { Meta_id = Bath, Skill_mon = each, Skill_tue = each, Skill_wed = each, Skill_thu = each, Skill_fri = each, Skill_sat = each, Skill_sun = each } },
        });
        data.Add(new buff_meta.container
        {
            Infos = new() { [Blessing] = new() { Meta_id = Blessing, Level_data_list = [new() { Level = 1, Duration_time = 600000, Condition_value = 8 }, new() { Level = 2, Duration_time = 900000, Condition_value = 12 }] } },
        });
        return data;
    }
}
