using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Shows a stat to which points can be allocated: its icon, a ring for its level, and the line from the previous stat.</summary>
public sealed class SpecializationAllocateItem : Row<AllocateItemData>
{
    static readonly Color s_untouched = new(0.49f, 0.54f, 0.52f);

    const int LEVEL = 51038;

    public Label m_lblStat = null!, m_lblLevel = null!, m_lblStatVal = null!;
    public Sprite m_sprRing = null!, m_sprWire = null!;
    public Button m_btnOnclick = null!;
    public Node m_objSelect = null!, m_objBadge = null!;

    /// <summary>Whether the line to a stat is highlighted. In each row, the lines are highlighted up to the last stat that has points.</summary>
    public static bool IsWarm(int nIndex) =>
        SpecializationUI.GetPaths()
            .Any(path => path.Index >= nIndex && path.Index / AllocateItemData.IN_A_ROW == nIndex / AllocateItemData.IN_A_ROW && path.level > 1);

    protected override void Show(AllocateItemData path)
    {
        StatLine line = new(path.statType, "", path.statVal);
        m_lblStat.Text = line.Title;
        m_lblLevel.Text = LocalizeText.Translation(LEVEL, path.level);
        m_lblStatVal.Text = path.level > 1 ? "+" + line.Text : "";
        m_sprRing.FillAmount = (path.level - 1) / (float)Math.Max(1, path.GetMaxLevel() - 1);
        m_btnOnclick.Node.Get<Sprite>()?.SpriteName = path.spriteName;
        m_btnOnclick.Node.Get<Sprite>()?.Color = path.level > 1 ? Color.White : s_untouched;
        m_objBadge.Active = SpecializationManager.Instance?.CheckAllocatable(path.allocMetaId) == true;
        m_sprWire.Active = path.Index % AllocateItemData.IN_A_ROW != 0;
        m_sprWire.SpriteName = IsWarm(path.Index) ? "wire_on" : "wire";
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
