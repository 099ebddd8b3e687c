/*
 * Adds up the stats of lists of abilities and shows them as lines under an optional title, in a
 * block that works out its own height. Initialize has to run before Set, because it copies the
 * line template into a fixed pool and measures the title and a line. Set then takes lines from the
 * pool and lets m_height grow with each one. MakeBound turns the result into the final height,
 * which UIAbilityComponent reads through GetHeight to stack its blocks.
 */
using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>A block with a title and the summed-up stats of several abilities.</summary>
[Needs(typeof(Widget))]
public class UIAbilityComponentItem : Component, UIAbilityComponent.IAbilityBase<UIAbilityComponentItem.BaseParam>
{
    public const int ABILITY_COUNT = 10;

    public int m_paddingY;
    public int m_abilityItemGapY = 10;
    public Label? m_lbTitle;
    public List<Widget> m_listTitles = [];
    public UIAbilityItem m_objAbilityItem = null!;

    /// <summary>Shown if the block has no stats.</summary>
    public Widget? m_widgetEmpty;

    readonly List<UIAbilityItem> m_listAbilityItems = [];
    Widget? m_widgetBound;
    bool m_showCompare, m_showEmpty;
    int m_minimunSize;
    int m_abilityItemHeight;
    int m_titleHeight;
    int m_height;
    /// <summary>
    /// Number of lines filled by the last Set; at 0, MakeBound treats the block as empty.
    /// </summary>
    int m_setAbilityIndex;

    public int GetHeight => m_height;

    /// <summary>Creates the parameters from a list of abilities and an optional second one for comparison.</summary>
    public static BaseParam CreateParam(params IReadOnlyList<int>[]? args) =>
        args is [var abilities, ..] ? new(abilities, args is [_, var compared] ? compared : []) : new();

    /// <summary>
    /// Empty here, so a template of this class yields blocks only from the settings stored in
    /// UIAbilityComponent; a derived block overrides this to supply its own.
    /// </summary>
    public virtual List<UIAbilityComponent.Component> CreateComponentSetting() => [];

    public virtual void Initialize(UIAbilityComponent.Component component)
    {
        m_widgetBound = Node.Get<Widget>();
        (m_showCompare, m_showEmpty, m_minimunSize) = (component.showCompare, component.showEmpty, component.minimumSize);
        (m_setAbilityIndex, m_titleHeight) = (0, 0);
        foreach (Widget title in m_listTitles) title.Active = component.showTitle;
        m_objAbilityItem.Node.Active = false;
        // Blocks with other content get no lines, and their title height stays 0 even if the title
        // is shown.
        if (component.showOtherInfo) return;
        if (component.showTitle)
        {
            m_lbTitle?.Text = LocalizeText.Translation(component.localizationKey);
            if (m_listTitles is [.., var last]) m_titleHeight = (int)(last.Height + MathF.Abs(last.Node.LocalPosition.Y)) + m_paddingY;
        }
        // Counting the existing lines keeps a repeated call from filling the pool twice.
        while (m_listAbilityItems.Count < ABILITY_COUNT)
        {
            UIAbilityItem item = m_objAbilityItem.Node.Copy(Node).Get<UIAbilityItem>()!;
            item.Node.Name = $"{m_objAbilityItem.Node.Name}_{m_listAbilityItems.Count:D2}";
            m_abilityItemHeight = item.Initialize();
            m_listAbilityItems.Add(item);
        }
    }

    public virtual void Set(BaseParam param)
    {
        Node.Active = true;
        (m_height, m_setAbilityIndex) = (m_titleHeight, 0);
        foreach (UIAbilityItem item in m_listAbilityItems) item.Hide();
        Dictionary<StatType_e, int> now = Stat.GetDicStatValue(param.listAbilityMetaIds);
        Dictionary<StatType_e, int> then = m_showCompare ? Stat.GetDicStatValue(param.listCoompareAbilityMetaIds) : [];
        // Stats of the first list come first, then those found only in the second, which show a
        // current value of 0. Stats beyond the size of the pool are left out.
        foreach (StatType_e type in now.Keys.Union(then.Keys).Take(m_listAbilityItems.Count))
        {
            UIAbilityItem item = m_listAbilityItems[m_setAbilityIndex++];
            // With a title height of 40, a padding of 4, a gap of 10 and lines of 20, the first
            // line is at -54 and m_height becomes 74; the second is at -88 and m_height becomes
            // 108.
            item.Node.LocalPosition = item.Node.LocalPosition with { Y = -(m_paddingY + m_height + m_abilityItemGapY) };
            if (m_showCompare) item.SetCompare(type, now.GetValueOrDefault(type), then.GetValueOrDefault(type));
            else item.Set(type, now[type]);
            m_height += m_abilityItemHeight + m_abilityItemGapY + m_paddingY;
        }
        MakeBound();
    }

    public void Hide() => Node.Active = false;

    /// <summary>Sets the height of the block's widget to that of its content.</summary>
    public void MakeBound()
    {
        // Both Set and the layout of the column call this, so a repeated call must give the same
        // height.
        bool empty = m_showEmpty && m_setAbilityIndex == 0;
        m_widgetEmpty?.Active = empty;
        // The placeholder's height replaces that of the title instead of adding to it; the minimum
        // still applies afterwards.
        if (empty && m_widgetEmpty is not null) m_height = m_widgetEmpty.Height;
        m_height = Math.Max(m_height, m_minimunSize);
        m_widgetBound?.Height = m_height;
    }

    /// <summary>The abilities of a block, and those to compare them with.</summary>
    public class BaseParam(IReadOnlyList<int> abilities, IReadOnlyList<int> compared)
    {
        public BaseParam()
            : this([], [])
        {
        }

        public BaseParam(int ability, int compared)
            : this([ability], [compared])
        {
        }

        public IReadOnlyList<int> listAbilityMetaIds => abilities;

        public IReadOnlyList<int> listCoompareAbilityMetaIds => compared;
    }
}
