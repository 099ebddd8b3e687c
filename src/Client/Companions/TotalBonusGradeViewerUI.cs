/*
 * Fills a window with two slots: the grade of a total-level bonus that has been reached, and the
 * one after it. Set gets the grade from TotalLevelGrade.Of, picks the text ids by type and hands
 * both slots their texts and stats. The slots do the drawing; this class decides which state
 * applies to them: no grade yet, a grade in between, or the highest.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>Shows the present and the next grade of the bonus for the total level of all pets or vehicles.</summary>
public sealed class TotalBonusGradeViewerUI : UIBase2D, IUIParam<TotalBonusGradeViewerUI.Param>
{
    public Label m_lbTitle = null!;
    public TotalBonusGradeViewerUI_Slot m_currentBonus = null!, m_nextBonus = null!;

    static readonly Words s_pet = new(54323, 54325, 54326, 54328, 54327, 54324, 54330, 54335, "icon_pet_total_level_00");
    static readonly Words s_vehicle = new(57367, 57375, 57376, 57379, 57378, 57369, 54336, 54337, "icon_vehicle_total_level_00");

    public enum E_TYPE
    {
        E_PET = 0,
        E_VEHICLE = 1,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.TotalBonusGradeViewer;

    public void Set(Param param)
    {
        bool pets = param.Type == E_TYPE.E_PET;
        if (TotalLevelGrade.Of(pets ? TotalLevelGrade.PET : TotalLevelGrade.VEHICLE, param.TotalLevel) is not { } grade)
        {
            // Of gives null if the bonus has no table row, so the window closes before a label is
            // touched.
            SelfClose();
            return;
        }
        Words words = pets ? s_pet : s_vehicle;
        m_lbTitle.Text = LocalizeText.Translation(words.Title);
        m_currentBonus.SetGradeName(words.Now);
        if (grade.Reached is { } reached) m_currentBonus.SetStats(reached, grade.Number);
        else m_currentBonus.SetNoneGrade(words.None, words.NoneIcon);
        m_nextBonus.SetGradeName(words.Next);
        // With steps at 10, 20 and 30 and a total level of 25, Number is 2, and coming is the step
        // at 30, shown as number 3.
        if (grade.Next is { } coming)
        {
            m_currentBonus.SetDesc(words.NowDesc, param.TotalLevel, coming.Total_level);
            m_nextBonus.SetStats(coming, grade.Number + 1);
            m_nextBonus.SetDesc(words.NextDesc, coming.Total_level);
        }
        else
        {
            // Without a next grade, Reached is null only if the row lists no steps; the level then
            // reads 0.
            m_currentBonus.SetDesc(words.NextDesc, grade.Reached?.Total_level ?? 0);
            m_nextBonus.SetMaxGrade(words.MaxDesc, words.Max);
        }
    }

    public readonly record struct Param(E_TYPE Type, int TotalLevel);

    /// <summary>The window's text ids, either for pets or for vehicles.</summary>
    sealed record Words(int Title, int Now, int Next, int None, int NowDesc, int NextDesc, int MaxDesc, int Max, string NoneIcon);
}
