/*
 * Checks where the zone request without a character ID leads: from the field to the town, and from
 * there back to the place that was left. A mere change of the channel must not count as such a
 * trip.
 */
using ardo_msg_area;
using Xunit;

namespace Ardo.Tests;

/// <summary>The button that leads to the town, and back to where the character was.</summary>
public sealed class ReturnToTownTests : WorldHost
{
    [Fact]
    public void Return_to_town_leads_back_to_the_old_position()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = 3, Dest_z = 7 });
        Pass(15);
        Assert.Equal(RealmHost.Town, EnterZone(anna, 0).Zone);
        (int zone, CharacterInfo2 self) = EnterZone(anna, 0);
        // The first entry led to the town and the second one back, to the exact spot where the
        // walk had ended.
        Assert.Equal((RealmHost.Field, 3, 7), (zone, self.Pos_x, self.Pos_z));

        // Pressing the button again while the zone loads changes nothing.
        Assert.Equal(RealmHost.Town, anna.Ask<sa_zone_enter>(new cq_zone_enter()).Zone_meta_id);
        // The first request left the field. If the second counted as a new press, it would lead
        // back there.
        Assert.Equal(RealmHost.Town, anna.Ask<sa_zone_enter>(new cq_zone_enter()).Zone_meta_id);
    }

    [Fact]
    public void It_leads_back_to_an_exit_that_was_used_on_foot_too()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        anna.Tell(new cn_zone_move_unit { Dest_x = -40 });
        Pass(3);
        Assert.Equal(RealmHost.Town, EnterZone(anna, 0).Zone);
        (int zone, CharacterInfo2 self) = EnterZone(anna, 0);
        Assert.Equal(RealmHost.Field, zone);
        // The character may have stopped up to four units before its goal.
        Assert.InRange(self.Pos_x, -40, -36);
    }

    [Fact]
    public void Another_channel_of_the_field_is_no_way_home()
    {
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        int other = anna.Ask<sa_local_channel_list>(new cq_local_channel_list()).Channels[0];
        anna.Ask<sa_local_channel_enter>(new cq_local_channel_enter { Dest = other });
        // The entry after a change of the channel completes that change, so it has to end in the
        // field and not in the town.
        Assert.Equal(RealmHost.Field, EnterZone(anna, 0).Zone);
    }
}
