/*
 * Drives the guild war board through the messages that it listens to, without a server. Each test
 * first prepares the shared guild model or manager, then opens the board, sends updates and reads
 * the board's labels. Time matters only for the announcements, which the test follows by letting
 * frames pass.
 */
using Ardo.Ui;
using ardo_msg_guild;

namespace Ardo.Guilds;

public class GuildWarBoardTests : GameHost
{
    /// <summary>
    /// Neither id fits in 32 bits: cut to an int, both would become 0, which stands here for a flag
    /// that no team holds.
    /// </summary>
    const long OURS = 1L << 32, THEIRS = 2L << 32;

    public GuildWarBoardTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    [Fact]
    public void Captured_flags_are_announced_one_after_another()
    {
        GuildManager.Model.OwnTeamID = OURS;
        GuildWarOccupationBoardUI board = UIManager.Instance!.Open<GuildWarOccupationBoardUI, UIEmptyParam>(eUI_TYPE.GuildWarOccupationBoard, default)!;
        // This first state is what the next one is compared with; two flags then change from 0 to
        // a team in a single message, so the second announcement has to wait for the first.
        Hold(0, 0, 0);
        Hold(0, OURS, THEIRS);
        Pass(0.5f);
        Assert.Equal((true, "900986436"), (board.m_objNotify.Active, board.m_lbNotify.Text));
        Pass(2.5f);
        Assert.Equal("900989010", board.m_lbNotify.Text);
        Pass(2.5f);
        Assert.False(board.m_objNotify.Active);
        // A flag that goes straight from one team to the other isn't announced.
        Hold(0, THEIRS, THEIRS);
        Pass(0.5f);
        Assert.False(board.m_objNotify.Active);
    }

    /// <summary>A player who is removed from the guild during a war goes on fighting for it.</summary>
    [Fact]
    public void The_own_side_keeps_its_name()
    {
        GuildManager.Model.BattleSlotInfo = new() { Other_guild_info = new() { Db_id = 9, Name = "Nightcaps" } };
        GuildManager.Instance.GuildInfo = new() { Db_id = 5, Name = "Latelamps" };
        GuildWarSides sides =
            UIManager.Instance!.Open<GuildWarOccupationBoardUI, UIEmptyParam>(eUI_TYPE.GuildWarOccupationBoard, default)!.m_sides;
        // The board must be open before the guild is cleared, because it can learn the name only
        // while GuildInfo is set. The score message then makes it update without a guild.
        GuildManager.Instance.GuildInfo = null;
        MessageSender.Instance.GuildWarUpdateScore(3, 4, 5, 5);
        Assert.Equal(("Latelamps", "Nightcaps"), (sides.m_Blue.lbGuildName.Text, sides.m_Red.lbGuildName.Text));
    }

    /// <summary>
    /// The position in the list decides the flag's id, 900, 901 and so on, so the same position
    /// means the same flag in successive calls.
    /// </summary>
    static void Hold(params long[] teams) => MessageSender.Instance.GuildWarUpdateFlag(
        [.. teams.Select((team, i) => new guildwar_flag_info { Flag_unit_id = 900 + i, Team_id = team })]);
}
