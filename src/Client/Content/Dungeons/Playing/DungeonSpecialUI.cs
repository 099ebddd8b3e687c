using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The board of special dungeons, in which the player collects gold or experience within a time limit.</summary>
public sealed class DungeonSpecialUI : DungeonBaseUI
{
    public Label m_lbStartText = null!, m_lbMissionTitle = null!;
    public DungeonSpecialUI_Exp m_objExp = null!;
    public DungeonSpecialUI_Score m_objScore = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonSpecial;

    public override void Initialize()
    {
        base.Initialize();
        m_objExp.Initialize();
        m_objScore.Initialize();
        DungeonSpecialUI_Score shown = Run.DungeonMeta?.Second_type == DungeonSecondType_e.Exp ? m_objExp : m_objScore;
        (m_lbStartText.Text, m_lbMissionTitle.Text) = (Run.DungeonMeta?.Title ?? "", shown.StartText);
        On<Message.DungeonStartProcess>(shown.Show);
        On<Message.DungeonChangeFeverGauge>(message => shown.UpdateFeverGauge(message.feverGauge));
        On<Message.DungeonChangeSpecialPoint>(message => shown.UpdateScore(message.score));
        On<Message.DungeonSpecialFeverStart>(message =>
        {
            shown.FeverStart(message.feverTimeMs);
            // During the fever time the timer stands still. It already shows the time that will be left afterwards.
            ReleaseCotask();
            DungeonManager.SetCurrentTime(m_lbTime, (message.remainTimeMs - message.feverTimeMs) * 0.001f);
        });
    }
}
