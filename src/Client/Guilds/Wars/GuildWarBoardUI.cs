using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Over the war in the quarry, where whoever falls counts for the others.</summary>
public sealed class GuildWarBoardUI : GuildWarBaseBoard
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarBoard;
}
