using ability_meta;
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>A tooltip beside the finger, which closes with the next touch.</summary>
public sealed class ItemTipUI : UIBase2D, IUIParam<ItemTipUI.ItemTipBase>
{
    static readonly Color s_tipTitle = new(181 / 255f, 164 / 255f, 123 / 255f);

    const float Margin = 10;
    const int HeadRoom = 68, LeastHeight = 148;

    /// <summary>Background of the tooltip; its position is the middle of its upper edge.</summary>
    public Sprite m_sprBack = null!;

    public Label m_lbTitle = null!;
    public Label m_lbType = null!;
    public Label m_lbDesc = null!;
    public Label m_lbAbilityName = null!;
    public Label m_lbAbilityValue = null!;
    public Sprite m_sprEmoticon = null!;

    IToolTipTarget? m_toolTipTarget;
    IDisposable? m_listener;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemToolTip;

    public override void Initialize() => m_listener = MessageManager.Instance?.On<Message.CommonTooltipHide>(_ => SelfClose());

    public override void Destroy() => m_listener?.Dispose();

    public void Set(ItemTipBase param)
    {
        SetToolTipTarget(param.tooltipTarget);
        foreach (Widget part in (ReadOnlySpan<Widget>)[m_lbType, m_lbDesc, m_lbAbilityName, m_lbAbilityValue, m_sprEmoticon])
            part.Active = false;
        bool known = param switch
        {
            ItemTipParam tip => Show(tip),
            ItemMetaIdTipParam tip => Show(tip),
            EmoticonMetaIdTipParam tip => Show(tip),
            StatTipParam tip => Show(tip),
            _ => false,
        };
        if (known) Place(param.Position);
        else SelfClose();
    }

    /// <summary>Connects the tooltip with a widget, which closes the tooltip when the widget disappears.</summary>
    public void SetToolTipTarget(IToolTipTarget? target)
    {
        m_toolTipTarget?.OnRegistCloseCallBack(null);
        m_toolTipTarget = target;
        target?.OnRegistCloseCallBack(SelfClose);
    }

    protected override void OnClose()
    {
        SetToolTipTarget(null);
        base.OnClose();
    }

    bool Show(ItemTipParam tip)
    {
        (m_lbTitle.Text, m_lbTitle.Color) = (tip.Title, tip.TitleLabelColor);
        Write(m_lbType, tip.Type);
        Write(m_lbDesc, tip.Desc);
        return Grow(m_lbDesc);
    }

    bool Show(ItemMetaIdTipParam tip)
    {
        if (MetaTable.Instance.Get<item_data>(tip.ItemMetaId) is not { } item) return false;
        (m_lbTitle.Text, m_lbTitle.Color) = (item.ItemName, GameDataFunc.GetItemGradeColor(item.Grade));
        // Items without stats show their description instead.
        if (MetaTable.Instance.Get<ability_data>(item.Basic_ability_meta_id) is not { } ability)
        {
            Write(m_lbDesc, item.Description ?? "");
            return Grow(m_lbDesc);
        }
        Stat names = DataManager.Instance.Access<Stat>();
        (ardo_define.StatType_e Type, int Value)[] stats = [.. Stat.GetStats(ability).Take(5)];
        Write(m_lbAbilityName, string.Join('\n', stats.Select(stat => names.GetStatName(stat.Type))));
        Write(m_lbAbilityValue, string.Join('\n',
            stats.Select(stat => Stat.GetStatValueString(names.GetStatNotationType(stat.Type), stat.Value))));
        return Grow(m_lbAbilityName);
    }

    bool Show(EmoticonMetaIdTipParam tip)
    {
        const int EMOTICON = 23392;
        if (MetaTable.Instance.Get<emoticon_meta.emoticon_data>(tip.EmoticonMetaId) is not { } row) return false;
        (m_lbTitle.Text, m_lbTitle.Color) = (LocalizeText.Translation(EMOTICON, row.Meta_name), Color.White);
        m_sprEmoticon.SpriteName = Chat.GetEmoticonSpriteName(row);
        if (row.Size == emoticon_meta.EmoticonSize_e.Big) m_sprEmoticon.SetSize(330, 88);
        else if (row.Size == emoticon_meta.EmoticonSize_e.Small) m_sprEmoticon.SetSize(80, 80);
        m_sprEmoticon.Active = true;
        return Grow(null);
    }

    bool Show(StatTipParam tip)
    {
        (m_lbTitle.Text, m_lbTitle.Color) = ("", Color.White);
        Write(m_lbAbilityName, tip.strStatName);
        Write(m_lbAbilityValue, tip.strStatValue);
        return Grow(m_lbAbilityName);
    }

    static void Write(Label label, string text) => (label.Text, label.Active) = (text, text != "");

    bool Grow(Label? text)
    {
        m_sprBack.Height = Math.Max(LeastHeight, (int)(text?.TextSize.Y ?? 0) + HeadRoom);
        return true;
    }

    /// <summary>Places the lower left corner at the finger, or further to the left or below if the tooltip would leave the screen.</summary>
    void Place(Vector2 finger)
    {
        Vector2 size = new(m_sprBack.Width, m_sprBack.Height);
        Vector2 corner = Vector2.Min(finger, (Canvas.Size / 2) - size - new Vector2(Margin));
        m_sprBack.Node.LocalPosition = new(corner.X + (size.X / 2), corner.Y + size.Y, 0);
    }

    /// <summary>Content and position of a tooltip.</summary>
    public abstract record ItemTipBase
    {
        /// <summary>Position relative to the centre of the screen.</summary>
        public Vector2 Position { get; init; }

        public IToolTipTarget? tooltipTarget { get; init; }
    }

    /// <summary>Shows a tooltip with a text at the position of the finger.</summary>
    public static void ShowTooltipWithHide(string strTitle, string strDesc, string strType) =>
        UIManager.Instance?.Open<ItemTipUI, ItemTipBase>(
            eUI_TYPE.ItemToolTip, new ItemTipParam(strTitle, strType, strDesc, s_tipTitle) { Position = ItemTipButton.GetPoint() });

    /// <summary>A tooltip with a text.</summary>
    public sealed record ItemTipParam(string Title, string Type, string Desc, Color TitleLabelColor) : ItemTipBase;

    /// <summary>A tooltip with the description of an item.</summary>
    public sealed record ItemMetaIdTipParam(int ItemMetaId) : ItemTipBase;

    public sealed record EmoticonMetaIdTipParam(int EmoticonMetaId) : ItemTipBase;

    /// <summary>A tooltip with a single stat.</summary>
    public sealed record StatTipParam(string strStatName, string strStatValue) : ItemTipBase;
}
