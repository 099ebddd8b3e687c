using Ardo.Data;

namespace Ardo.Items;

/// <summary>A way on which one piece gives what it has become to another: first the giver is chosen, then the taker.</summary>
public abstract class SmeltingUI_Succession(SmeltingUI window) : SmeltingUI_Form(window)
{
    protected const int GEAR = 78230, WHO_GIVES = 78250, WHO_TAKES = 78251, NO_TAKER = 78254;

    protected long m_lMaterial, m_lTarget;

    public override IReadOnlyList<int> Lists { get; } = [GEAR];

    public override void Clear() => (m_lMaterial, m_lTarget) = (0, 0);

    public override bool IsChosen(Item.Element item) => item.DbId == m_lMaterial || item.DbId == m_lTarget;

    public override void Press(Item.Element item)
    {
        if (item.DbId == m_lMaterial) Clear();
        else if (item.DbId == m_lTarget) m_lTarget = 0;
        else if (m_lMaterial == 0) m_lMaterial = item.DbId;
        else m_lTarget = item.DbId;
    }

    public override void Take() => m_lTarget = 0;

    protected void LetGo()
    {
        Clear();
        Window.Show();
    }
}
