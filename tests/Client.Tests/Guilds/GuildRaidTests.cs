/*
 * Hands the guild manager one raid and one room message per case; the raid has an open step only
 * if guild level, reported state and elapsed time all allow it.
 */
using Ardo.Data;
using ardo_msg_guild;
using dungeon_meta;
using dungeon_step_meta;
using guild_meta;

namespace Ardo.Guilds;

public sealed class GuildRaidTests : GameHost
{
    const int RAID = 391, STEP = 3911, ZONE = 7, HOUR = 3_600_000;

    /// <summary>The server doesn't tell when a raid's time is over, so its last message still says that the raid is open.</summary>
    [Theory]
    [InlineData(2, guild_raid_state_e.OPEN, 59, true)]
    [InlineData(2, guild_raid_state_e.OPEN, 61, false)]
    [InlineData(2, guild_raid_state_e.CLEAR, 59, false)]
    [InlineData(1, guild_raid_state_e.OPEN, 59, false)]
    public void ARaidIsOpenUntilItsTimeIsOver(short guildLevel, guild_raid_state_e state, int minutesAgo, bool isOpen)
    {
        dungeon_data raid = new() { Meta_id = RAID, Type = DungeonType_e.GuildDungeonRaid, Step_meta_ids = [STEP], Time_play = HOUR };
        // The room message names only a zone, so the raid is matched through its step: raid 391,
        // step 3911, zone 7. The unlock asks for guild level 2, so level 1 fails even at 59
        // minutes.
        MetaTable.Instance.With(raid, new dungeon_step_data { Meta_id = STEP, Zone_meta_id = ZONE },
            new guild_data { Meta_id = GuildLookups.GUILD_META_ID, Unlocks = [new() { Type = GuildUnlockType_e.Nest, Value = RAID, Level = 2 }] });
        GuildManager guilds = GuildManager.Instance;
        guilds.GuildInfo = new() { Db_id = 5, Level = guildLevel };
        // Start_time is in ticks but Time_play in milliseconds; one hour lets 59 minutes pass and
        // stops 61.
        long start = UtcNow.Ticks - (minutesAgo * TimeSpan.TicksPerMinute);
        guilds.SetRaidRoomInfos([new() { Zone_meta_id = ZONE, Guild_raid_state = state, Start_time = start }], null);
        Assert.Equal(isOpen, guilds.HasOpenStep(raid));
    }
}
