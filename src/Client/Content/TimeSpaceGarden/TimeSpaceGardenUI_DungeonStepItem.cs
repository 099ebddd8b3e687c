/*
 * Shows one step of a dungeon with either its recommended power or, while the player's level is
 * below the step's limit, the lock.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A step (difficulty) of a dungeon in the time-space garden.</summary>
public sealed class TimeSpaceGardenUI_DungeonStepItem : Row<TimeSpaceDungeon>
{
    const int STEP = 51356, LEVEL = 52086;

    public Button m_btnSelect = null!;
    public Label m_lbStep = null!, m_lbRecommendCP = null!, m_lbLockText = null!;
    public Node m_objCP = null!, m_objLock = null!;

    protected override void Show(TimeSpaceDungeon step)
    {
        // Index counts from 0, so the step with index 0 is shown as 1.
        m_lbStep.Text = LocalizeText.Translation(STEP, step.Index + 1);
        m_lbRecommendCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Step.Recommended_cp);
        // An unknown player level compares as false and leaves the step unlocked.
        m_objLock.Active = DataManager.Instance.Player?.Level < step.Step.LimitLevel;
        m_objCP.Active = !m_objLock.Active;
        m_lbLockText.Text = LocalizeText.Translation(LEVEL, step.Step.LimitLevel);
    }

    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : "card";
}
