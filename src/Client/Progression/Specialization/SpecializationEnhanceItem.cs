using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Shows a specialization level that unlocks a deployment slot.</summary>
public sealed class SpecializationEnhanceItem : Row<SpecializationEnhanceItem.Step>
{
    const int LEVEL = 51797, OPENS = 900982466;

    static readonly Color s_near = new(0.95f, 0.78f, 0.36f), s_far = new(0.57f, 0.5f, 0.33f);

    /// <summary>The views for a reached level, for the next level and for later levels. Only one of them is shown.</summary>
    public List<Node> m_listObj = [];
    public Label m_labelLevel = null!, m_labelDescription = null!;

    public enum eOBJ_TYPE
    {
        CHECK = 0,
        SELECT = 1,
        DISABLE = 2,
        MAX = 3,
    }

    protected override void Show(Step step)
    {
        for (int i = 0; i < m_listObj.Count; i++) m_listObj[i].Active = i == (int)step.Kind;
        m_labelLevel.Text = LocalizeText.Translation(LEVEL, step.Level);
        m_labelDescription.Text = LocalizeText.Translation(OPENS);
        m_labelLevel.Color = m_labelDescription.Color = step.Kind == eOBJ_TYPE.DISABLE ? s_far : s_near;
    }

    public readonly record struct Step(int Level, eOBJ_TYPE Kind);
}
