using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// A signpost to a quest on offer. Shows the quest's icon and level, and its direction and distance in a colour for the distance. A touch selects the quest.
/// </summary>
public sealed class DynamicQuestNaviItem : Component
{
    const string FRAME_IMG_NAME = "main-quest-frame({0})", ARROW_IMG_NAME = "main-quest-arrow({0})", DYNAMIC_NAIV_QUEST_LV = "Lv {0}";

    public Sprite m_sprIcon = null!, m_sprFrame = null!, m_sprArrow = null!;
    public Label m_lbLevel = null!, m_lbDistance = null!;
    public Button m_btnItem = null!;
    public Node m_objSelect = null!;

    /// <summary>The part that stays upright while the signpost turns, and the part with the arrow.</summary>
    public Node m_objRoot = null!, m_objArrowRoot = null!;

    int m_nDistanceLevel;

    public int QuestMetaId { get; private set; }

    public Vector2 Pos { get; private set; }

    /// <summary>Called with the quest's meta id when the player touches the signpost.</summary>
    public Action<int>? onSelect { get; set; }

    public void Set(int nQuestMetaId, Vector2 vPos, bool bSelect)
    {
        (QuestMetaId, Pos, m_nDistanceLevel) = (nQuestMetaId, vPos, 0);
        SetRot(0, 0, 0);
        Select(bSelect);
    }

    /// <param name="fAngle">Direction in which the signpost lies, in degrees.</param>
    /// <param name="fArrowAngle">Angle of its arrow.</param>
    /// <param name="nDistance">Distance to the quest in metres.</param>
    public void SetRot(int fAngle, int fArrowAngle, int nDistance)
    {
        (Node.LocalAngles, m_objRoot.LocalAngles, m_objArrowRoot.LocalAngles) = (new(0, 0, fAngle), new(0, 0, -fAngle), new(0, 0, fArrowAngle));
        m_lbDistance.Text = $"{nDistance}m";
        int level = GetDistanceLevel(nDistance);
        if (level == m_nDistanceLevel) return;
        m_nDistanceLevel = level;
        SetInfo();
    }

    public void Select(bool bSelect) => m_objSelect.Active = bSelect;

    internal static string GetIconName(QuestCategory_e eCategory, int nDistanceLevel)
    {
        string name = eCategory switch
        {
            QuestCategory_e.Hunt => "main-quest-monster({0})",
            QuestCategory_e.Active => "main-quest-object({0})",
            QuestCategory_e.Protect => "main-quest-guard({0})",
            _ => "",
        };
        return string.Format(name, GetDistanceColorName(nDistanceLevel));
    }

    internal static string GetDistanceColorName(int nDistanceLevel) => nDistanceLevel switch { 1 => "green", 2 => "yellow", _ => "red" };

    /// <summary>Returns 1 below 100 m, 2 below 300 m, and 3 beyond.</summary>
    internal static int GetDistanceLevel(int nDistance) => nDistance < 100 ? 1 : nDistance < 300 ? 2 : 3;

    void SetInfo()
    {
        if (MetaTable.Instance.Get<quest_data>(QuestMetaId) is not { } row)
        {
            Debug.Log($"empty quest Id {QuestMetaId}");
            Node.Active = false;
            return;
        }
        string color = GetDistanceColorName(m_nDistanceLevel);
        m_sprIcon.SpriteName = GetIconName(row.Objective_type1, m_nDistanceLevel);
        (m_sprFrame.SpriteName, m_sprArrow.SpriteName) = (string.Format(FRAME_IMG_NAME, color), string.Format(ARROW_IMG_NAME, color));
        m_lbLevel.Text = string.Format(DYNAMIC_NAIV_QUEST_LV, row.Min_level);
    }

    [Bound]
    void OnClickItem() => onSelect?.Invoke(QuestMetaId);
}
