using Ardo.Data;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Announces a quest that is offered unexpectedly, with the time that is left to accept it.</summary>
public sealed class QuestAlarmUnexpectedUI : UIBase2D, IUIParam<QuestAlarmUnexpectedUI.QuestAlarmUnexpectedParam>
{
    const int TITLE = 21717;

    public Node m_objTime = null!;
    public Sprite m_sprSymbol = null!;
    public Label m_lbTitle = null!, m_lbContents = null!, m_lbTime = null!;
    public Bar m_progressTime = null!;

    /// <summary>The whole time to accept the quest in seconds, and the <see cref="Clock.RealTime"/> at which it ends.</summary>
    double m_fMaxTime, m_fRemainTime;

    /// <param name="RemainTimeMs">Milliseconds that are left to accept the quest.</param>
    /// <param name="IsProceeding">Whether the time is limited; if not, no time is shown and the window stays open.</param>
    public readonly record struct QuestAlarmUnexpectedParam(int QuestMetaId, int RemainTimeMs, bool IsProceeding);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestAlarmUnexpected;

    public void Set(QuestAlarmUnexpectedParam param)
    {
        StopRoutines();
        if ((param.IsProceeding && param.RemainTimeMs <= 0) || MetaTable.Instance.Get<quest_data>(param.QuestMetaId) is not { } row)
        {
            SelfClose();
            return;
        }
        m_fMaxTime = param.RemainTimeMs * 0.001;
        m_fRemainTime = m_fMaxTime + Clock.RealTime;
        m_sprSymbol.SpriteName = GameDataFunc.GetSymbolName(row.Type, row.Objective_type1, true, 0);
        m_lbTitle.Text = LocalizeText.Translation(TITLE, row.Meta_name ?? "");
        m_lbContents.Text = string.Join('\n', new[] { row.Sname, row.Objective_string1, row.Objective_string2 }
            .Where(text => !string.IsNullOrEmpty(text)).Select(text => "- " + Label.Escape(text)));
        m_objTime.Active = param.IsProceeding;
        if (param.IsProceeding) StartRoutine(coUpdateLimitTime());
    }

    IEnumerator coUpdateLimitTime()
    {
        while (m_fRemainTime - Clock.RealTime is > 0 and var left)
        {
            (m_lbTime.Text, m_progressTime.Value) = (UiFormat.Clock((int)Math.Round(left)), (float)(1 - (left / m_fMaxTime)));
            yield return null;
        }
        SelfClose();
    }
}
