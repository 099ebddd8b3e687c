using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Display of the free-for-all war, in which a guild gets points for each enemy player that it kills.</summary>
public sealed class GuildWarBoardUI : GuildWarBaseBoard
{
    const int GATHERS = 23320, GOES_ON = 23321;
    const float LEADER_VIEW_DELAY = 1.5f, LEADER_VIEW_DURATION = 3;

    public LeaderView m_LeaderView = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarBoard;

    public override void Initialize()
    {
        base.Initialize();
        On<Message.GuildWarUpdateStep>(message =>
        {
            if (message.eStep == Event_Zone_Step_e.Started) After(LEADER_VIEW_DELAY, ShowLeaders);
        });
    }

    /// <summary>Tells the player whether the war has already begun.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        m_LeaderView.objRoot.Active = false;
        if (GuildManager.Model.BattleSlotInfo?.Guildwar_step < Event_Zone_Step_e.Started)
            GuildManager.ShowWarNotice(LocalizeText.Translation(GATHERS), isLoud: true,
                () => Guilds.BattleProcessor is null || Guilds.BattleStep > Event_Zone_Step_e.Wait);
        else GuildManager.ShowWarNotice(LocalizeText.Translation(GOES_ON), isLoud: true);
    }

    void ShowLeaders()
    {
        m_LeaderView.lbBlue.Text = Label.Escape(GuildManager.Model.BlueTeamLeaderNickname);
        m_LeaderView.lbRed.Text = Label.Escape(GuildManager.Model.RedTeamLeaderNickname);
        m_LeaderView.objRoot.Active = true;
        WidgetTween.Replay(m_LeaderView.objRoot);
        After(LEADER_VIEW_DURATION, () => m_LeaderView.objRoot.Active = false);
    }

    /// <summary>Names of the leading player of each side.</summary>
    public sealed class LeaderView
    {
        public Node objRoot = null!;
        public Label lbBlue = null!, lbRed = null!;
    }
}
