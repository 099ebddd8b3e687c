using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Shows the result after the specialization level or a stat was raised.</summary>
public sealed class SpecializationResultPopup : UIBase2D, IUIParam<SpecializationResultPopup.Param>
{
    const int LEVEL = 51797, LIGHT = 85618, PATH = 85619, POINTS = 85621;
    const float READ_TIME = 1.8f;

    public Label m_lbTitle = null!, m_lblPrevLevs = null!, m_lblCurLevs = null!, m_lblStatTitles = null!, m_lblStatVals = null!;
    public Sprite m_sprSign = null!;
    public Button m_btnClose = null!;

    bool m_playEffectComplete;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationResultPopup;

    public void Set(Param param)
    {
        m_playEffectComplete = false;
        After(READ_TIME, () => m_playEffectComplete = true, realTime: true);
        if (param.allocateData is { } path) ShowPath(path, param.prevAllocate);
        else ShowLight(SpecializationManager.Instance?.enhanceLevel ?? 0);
    }

    /// <summary>The back key is ignored for a moment after opening, because a key press meant for the page below would close the popup unread.</summary>
    public override eBACK_TYPE Back() => m_playEffectComplete ? base.Back() : eBACK_TYPE.FALSE;

    void ShowPath(AllocateItemData path, int nBefore)
    {
        StatLine now = new(path.statType, "", path.statVal), gain = new(path.statType, "", path.statVal - path.GetStatVal(nBefore));
        Show(PATH, path.spriteName, nBefore, path.level, now.Title, $"{now.Text} (+{gain.Text})");
    }

    // The points for reaching a level are in the row of the previous level.
    void ShowLight(int nLevel) => Show(LIGHT, "path_light", Math.Max(1, nLevel - 1), nLevel, LocalizeText.Translation(POINTS),
        "+" + UiFormat.Number(SpecializationManager.GetSpecializationEnhanceMeta(nLevel - 1)?.Get_point ?? 0));

    void Show(int nTitle, string strSign, int nBefore, int nNow, string strWhat, string strValue)
    {
        m_sprSign.SpriteName = strSign;
        m_lbTitle.Text = LocalizeText.Translation(nTitle);
        m_lblPrevLevs.Text = LocalizeText.Translation(LEVEL, nBefore);
        m_lblCurLevs.Text = LocalizeText.Translation(LEVEL, nNow);
        (m_lblStatTitles.Text, m_lblStatVals.Text) = (strWhat, strValue);
    }

    /// <param name="type">The page on which the level was raised.</param>
    /// <param name="prevAllocate">Previous level of the stat.</param>
    /// <param name="allocateData">The stat that was raised; null if it was the specialization level.</param>
    public readonly record struct Param(SpecializationUI.eTAB type, int prevAllocate, AllocateItemData? allocateData);
}
