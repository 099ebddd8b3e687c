using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Over the war in the quarry, where whoever falls counts for the others.</summary>
public sealed class GuildWarBoardUI : GuildWarBaseBoard
{
    const int GATHERS = 23320, GOES_ON = 23321;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarBoard;

    /// <summary>Whoever comes in learns whether it has begun.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        GuildManager.ShowWarNotice(LocalizeText.Translation(Guilds.BattleStep < Event_Zone_Step_e.Started ? GATHERS : GOES_ON), isLoud: true);
    }
}
