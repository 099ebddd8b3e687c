/*
 * Turns the manager's deployment points into a level and a remainder, now and before the last
 * daily update, and shows both changes. Set fills the labels and the bar; the stats are filled by
 * the handler that Initialize adds to the level browser.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Progression;

/// <summary>Shows the common deployment level of all deployed friends, and the stats of each level.</summary>
public sealed class SpecializationLevelPopup : UIBase2D, IUIParam<UIEmptyParam>
{
    const int OF_ALL = 85814, MAX = 85815;

    public Label m_lblLevel = null!, m_lblDP = null!;
    public Bar m_pbrDP = null!;
    public ChangeMark m_levelChange = null!, m_pointChange = null!;
    public LevelBrowser m_levels = null!;
    public RowPool<StatLine> m_stats = null!;

    int m_prevLev;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationLevPopup;

    public override void Initialize() =>
        On(m_levels.Changed, nLevel => m_stats.Fill(DeploymentStats.Of(SpecializationManager.GetLevelAbility, nLevel, m_prevLev)));

    public void Set(UIEmptyParam param)
    {
        if (SpecializationManager.Instance is not { } manager || SpecializationManager.getLvDeployMeta is not { Level_set_list: { Count: > 0 } steps } row)
            return;
        (int level, int rest) = DeploymentLevel.At(row, manager.deployPoint);
        // Must be set before m_levels.Set, because the handler compares the stats with this level.
        m_prevLev = DeploymentLevel.At(row, manager.prevDeployPoint).Level;
        int most = steps.Max(step => step.Level);
        int needed = steps.Find(step => step.Level == level)?.Exp ?? 0;
        m_lblLevel.Text = $"{level}";
        m_lblDP.Text = level >= most ? LocalizeText.Translation(MAX) : LocalizeText.Translation(OF_ALL, UiFormat.Number(rest), UiFormat.Number(needed));
        // With 30 of 120 points the bar is at 0.25. It is full at the highest level and also if no
        // points are needed, which avoids a division by zero.
        m_pbrDP.Value = level >= most || needed <= 0 ? 1 : rest / (float)needed;
        m_levelChange.Set(level - m_prevLev);
        m_pointChange.Set(manager.deployPoint - manager.prevDeployPoint);
        m_levels.Set(level, most);
    }
}
