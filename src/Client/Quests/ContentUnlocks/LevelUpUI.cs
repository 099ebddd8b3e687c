using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Announces a new level and the features that it unlocks.</summary>
public sealed class LevelUpUI : UIBase2D, IUIParam<LevelUpUI.LevelUpUIParam>
{
    const int LEVEL = 76710;
    const float STAYS = 2.4f;

    /// <summary>Minimum width of the box, and the space around the names, in pixels.</summary>
    const int LEAST_WIDTH = 560, MARGIN = 110;

    /// <summary>One entry for each unlocked feature, side by side.</summary>
    public List<LevelUpUIContentsOpenItem> m_ContensOpenLevelUpUIItems = [];
    public Grid m_UIGrid = null!;
    public Widget m_box = null!, m_ground = null!;
    public Label m_LevelLabel = null!;

    /// <summary>Shown when the level unlocks nothing.</summary>
    public Node m_LevelUPLabel = null!;

    public Node m_objPlace = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.LevelUp;

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    public void Set(LevelUpUIParam param)
    {
        List<LevelContentsPreviewData> opened = param.contentsOpenStructList ?? [];
        for (int i = 0; i < m_ContensOpenLevelUpUIItems.Count; i++)
        {
            LevelUpUIContentsOpenItem item = m_ContensOpenLevelUpUIItems[i];
            item.Node.Active = i < opened.Count;
            if (i < opened.Count) item.Set(opened[i]);
        }
        m_UIGrid.Width = opened.Count * m_UIGrid.CellWidth;
        m_UIGrid.Reposition();
        m_ground.Width = Math.Max(LEAST_WIDTH, (int)m_UIGrid.Width + MARGIN);
        m_LevelUPLabel.Active = opened.Count == 0;
        m_LevelLabel.Text = LocalizeText.Translation(LEVEL, DataManager.Instance.Player?.Level ?? 0);
        // Only the entries that are shown count: after many levels at once there are more.
        int letters = opened.Take(m_ContensOpenLevelUpUIItems.Count).Sum(feature => feature.strText.Length);
        StopRoutines();
        StartRoutine(OnAction(Math.Max(STAYS, letters / InGameNoticeBase.LETTERS_A_SECOND)));
    }

    protected override void Update() => m_objPlace.LocalPosition = new(0, -InGameNoticeGroup.BelowBox, 0);

    IEnumerator OnAction(float stays)
    {
        m_box.Alpha = 0;
        yield return NoticeQueue.Turn(this, eNOTICE_PRIORITY.News);
        yield return NoticeFade.Play(m_box, stays);
        SelfClose();
    }

    public readonly record struct LevelUpUIParam(List<LevelContentsPreviewData>? contentsOpenStructList);
}
