namespace Ardo.Items;

/// <summary>A column of blocks with stats.</summary>
public sealed class UIAbilityComponent : Engine.Component
{
    public ScrollView? m_scrollView;
    public Node m_transfromRoot = null!;
    public UIAbilityComponentItem m_objComponentItem = null!;

    /// <summary>Gap in pixels between the first block and the second one.</summary>
    public float m_componentGapY;

    public List<Component> m_listComponent = [];

    readonly List<UIAbilityComponentItem> m_listItems = [];

    public bool IsInit { get; private set; }

    public int Count => m_listItems.Count;

    /// <summary>Implemented by blocks with their own type of content.</summary>
    public interface IAbilityBase<in T>
    {
        void Set(T param);

        /// <summary>Returns the settings of the blocks that the window needs. Called on the template's block.</summary>
        List<Component> CreateComponentSetting();
    }

    /// <summary>Creates the blocks, either from the settings in the template or from those of the block's class.</summary>
    public void Initialize(bool useInspector)
    {
        m_objComponentItem.Node.Active = false;
        if (!useInspector) m_listComponent = m_objComponentItem.CreateComponentSetting();
        foreach (Component component in m_listComponent)
        {
            UIAbilityComponentItem item = m_objComponentItem.Node.Copy(m_transfromRoot).Get<UIAbilityComponentItem>()!;
            item.Node.Name = $"{m_objComponentItem.Node.Name}_{m_listItems.Count:D2}";
            item.Node.LocalPosition = default;
            item.Initialize(component);
            m_listItems.Add(item);
        }
        IsInit = true;
    }

    public void Set(int index, UIAbilityComponentItem.BaseParam param) =>
        Set<UIAbilityComponentItem.BaseParam, UIAbilityComponentItem>(index, param);

    /// <summary>Sets the content of a block that has its own type of content.</summary>
    public void Set<T, U>(int index, T param)
        where U : UIAbilityComponentItem, IAbilityBase<T>
    {
        if (index < 0 || index >= Count || m_listItems[index] is not U item) return;
        item.Set(param);
        LayOut();
    }

    public void HideAll() => m_listItems.ForEach(item => item.Hide());

    void LayOut()
    {
        float above = 0;
        foreach (UIAbilityComponentItem item in m_listItems)
        {
            item.MakeBound();
            item.Node.LocalPosition = item.Node.LocalPosition with { Y = -(above + (item == m_listItems[0] ? 0 : m_componentGapY)) };
            above += item.GetHeight;
        }
        m_scrollView?.ResetPosition();
    }

    /// <summary>Settings of a block.</summary>
    public sealed class Component
    {
        public int localizationKey;
        public bool showTitle;
        public bool showCompare;
        public bool showEmpty;

        /// <summary>Whether the block contains something other than stats.</summary>
        public bool showOtherInfo;

        public int minimumSize;
    }
}
