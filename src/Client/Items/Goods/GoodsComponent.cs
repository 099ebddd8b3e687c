/*
 * Shows one amount with its icon, tooltip and optional plus button. Set picks the currency and its
 * metadata, then SetValue() reads the player's amount and writes it at once. ChangeGoodsValue
 * takes later amounts and counts towards them with a tween. Initialize has to run before the first
 * Set, because the label's position is computed from the offset stored there.
 */
using Ardo.Data;
using Ardo.Ui;
using gamegoods_meta;
using item_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>Shows how much the player has of a currency, or of an item used as a currency. Changes are animated.</summary>
public sealed class GoodsComponent : Component
{
    const int LONG_SIZE = 185, SHORT_SIZE = 158;
    const float CHANGE_TIME = 0.5f, COOL_TIME = 0.8f;

    /// <summary>Pixels by which the value moves to the right if there is no plus button.</summary>
    const int RIGHT_ANCHOR_CORRECTION = 24;

    static readonly Color s_gained = new(1, 0.89f, 0.69f);

    public Sprite? m_sprBg;
    public Sprite? m_sprIcon;
    public TextureWidget? m_texIcon;
    public Label? m_lbValue;
    public Node? m_objPlus;
    public EventTrigger? m_etPlus;
    public EventTrigger? m_etShowTooltip;
    public Node? m_objTooltip;
    public Label? m_lbTooltip;
    public Widget? m_widgetSize;

    /// <summary>
    /// 0 means that nothing is shown; SetValue() then returns without reading an amount.
    /// </summary>
    money_type_e m_moneyType;
    gamegoods_data? m_gamegoodsMeta;
    int m_typeValue;
    /// <summary>The displayed amount, and the amount to which the animation counts. They are equal while no animation is running.</summary>
    long m_value, m_goal;

    string m_strTooltip = "";
    Tween? m_coChangeValue, m_coCool;
    /// <summary>
    /// The label's colour outside a highlight, to which Warm fades back.
    /// </summary>
    Color m_restColor;
    int m_rightAnchorAbsolute;

    public int Width => m_sprBg?.Width ?? 0;

    public void Initialize()
    {
        // Keeps the offset from the layout, so that ShowPlusButton can compute from it on each
        // call and shifts don't add up.
        if (m_lbValue?.RightAnchor is { Target: not null } right) m_rightAnchorAbsolute = right.Absolute;
        m_objTooltip?.Active = false;
    }

    /// <summary>Shows a currency. Real money isn't shown.</summary>
    public void Set(money_type_e moneyType, int typeValue = 0)
    {
        // A rejected type leaves the widget as it is, including its active state, so a caller that
        // reuses widgets has to hide them first.
        if (moneyType is 0 or >= money_type_e.real_money) return;
        // A count still running for the previous currency would go on writing its amounts over the
        // new one.
        m_coChangeValue?.Stop();
        Node.Active = true;
        (m_moneyType, m_typeValue) = (moneyType, typeValue);
        // Items are matched by Type_value alone, other currencies by Type alone; the first match
        // wins. Without a row there is no plus button, and the name comes from
        // GetMoneyLocalizeName.
        m_gamegoodsMeta = MetaTable.Instance.All<gamegoods_data>()
            .FirstOrDefault(row => moneyType == money_type_e.item ? row.Type_value == typeValue : row.Type == moneyType);
        m_strTooltip = m_gamegoodsMeta?.Name ?? GameDataFunc.GetMoneyLocalizeName(moneyType, typeValue);
        m_lbTooltip?.Text = m_strTooltip;
        m_sprBg?.Width = ConfigManager.Instance.IsMoneyTypeShort(moneyType) ? SHORT_SIZE : LONG_SIZE;
        ShowPlusButton(m_gamegoodsMeta?.Plus_button == true);
        // Has to come after ShowPlusButton, because it may hide the button again or deactivate the
        // whole widget.
        SetValue();
    }

    /// <summary>Updates the amount without an animation.</summary>
    public void SetValue()
    {
        switch (m_moneyType)
        {
            case 0:
                return;
            case money_type_e.item:
                if (MetaTable.Instance.Get<item_data>(m_typeValue) is not { } item)
                {
                    // Without item data the type goes back to 0, so that later refreshes skip this
                    // widget until the next Set.
                    m_moneyType = 0;
                    Node.Active = false;
                    return;
                }
                ShowPicture(ItemManager.GetIconTexture(item));
                SetValue(ItemManager.GetItemTotalCount(m_typeValue));
                break;
            case money_type_e.guild_money_gold or money_type_e.guild_money_key:
                ShowPicture(ItemManager.GetIconTexture(GameDataFunc.GetMoneyTextureName(m_moneyType)));
                SetValue(GameDataFunc.GetMoneyValue(m_moneyType));
                break;
            default:
                m_sprIcon?.SpriteName = GameDataFunc.GetMoneyImgName(m_moneyType);
                m_sprIcon?.Active = true;
                m_texIcon?.Active = false;
                SetValue(GameDataFunc.GetMoneyValue(m_moneyType));
                break;
        }
        // In a loaded zone that is neither field nor town the button is hidden, whatever the
        // metadata says. A refresh never shows it again; Set does.
        if (DataManager.Instance.Access<Data.World>() is { ZoneMetaData: not null, IsFieldOrTown: false }) SetActivePlusButton(false);
    }

    public void SetValue(long value)
    {
        m_value = m_goal = value;
        Write(value);
    }

    /// <summary>
    /// Replaces only the text, not the stored amount. The next Write overwrites it.
    /// </summary>
    public void SetValueText(string text) => m_lbValue?.Text = text;

    /// <summary>Animates the displayed amount towards the new one. Does nothing for a currency that isn't shown here.</summary>
    public void ChangeGoodsValue(money_type_e type, int typeValue, long destValue)
    {
        // Compares with the goal, not with m_value: during a count from 100 to 200, another
        // message with 200 doesn't restart the animation.
        if (type != m_moneyType || typeValue != m_typeValue || destValue == m_goal) return;
        m_coChangeValue?.Stop();
        if (!Node.ActiveInTree)
        {
            SetValue(destValue);
            return;
        }
        m_goal = destValue = Math.Max(0, destValue);
        long start = m_value;
        if (destValue > start) Warm();
        // The closing SetValue writes the exact amount and makes m_value catch up with m_goal.
        m_coChangeValue = Tween.Run(this, 0, 1, CHANGE_TIME, Roll, () => SetValue(destValue), EaseType.linear);

        // Halfway from 1000 to 1500 this writes 1250. The product is computed in double, because a
        // float can't hold every whole number above about 16.7 million.
        void Roll(float share) => Write(start + (long)((destValue - start) * (double)share));
    }

    public void SetTooltipActive(bool bActive)
    {
        if (m_strTooltip != "") m_objTooltip?.Active = bActive;
    }

    public void SetActivePlusButton(bool bActive) => m_objPlus?.Active = bActive;

    public void SetColor(Color color)
    {
        // Ends a running fade too, which would otherwise overwrite the colour. Null tells Warm
        // that the label has its resting colour.
        m_coCool?.Stop();
        m_coCool = null;
        m_lbValue?.Color = color;
    }

    /// <summary>Appends an index to the widget's name, so that several of these widgets have different names.</summary>
    public void SetSizeName(int index) => m_widgetSize?.Node.Name += index;

    public void Destory() => Node.Destroy();

    [Bound]
    public void OnClickShowTooltip() => SetTooltipActive(true);

    /// <summary>Opens the window in which the player can get more of the currency.</summary>
    [Bound]
    public void OnClickPlus()
    {
        if (m_gamegoodsMeta is null) return;
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(
            eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxGoodsParam(m_gamegoodsMeta, m_typeValue));
    }

    protected override void OnDisabled()
    {
        // An interrupted count hasn't reached its goal. If 100 to 200 is cut off, m_goal returns
        // to 100, so that a later message with 200 isn't ignored as already shown.
        m_coChangeValue?.Stop();
        m_goal = m_value;
    }

    /// <summary>Highlights a gained amount, then fades the colour back.</summary>
    void Warm()
    {
        if (m_lbValue is not { } label) return;
        // During a fade the label has a mixed colour; storing that as the resting colour would
        // leave the label tinted.
        if (m_coCool is null) m_restColor = label.Color;
        m_coCool?.Stop();
        m_coCool = Tween.Run(this, 0, 1, COOL_TIME, Cool, () => SetColor(m_restColor), EaseType.linear);

        void Cool(float share) => label.Color = Color.Lerp(s_gained, m_restColor, share);
    }

    /// <summary>
    /// Texture and sprite are alternatives for the same icon, so showing one hides the other;
    /// SetValue() does the reverse for currencies drawn as sprites.
    /// </summary>
    void ShowPicture(Texture? picture)
    {
        m_texIcon?.mainTexture = picture;
        m_texIcon?.Active = true;
        m_sprIcon?.Active = false;
    }

    void ShowPlusButton(bool shows)
    {
        SetActivePlusButton(shows);
        if (m_objPlus is null || m_lbValue?.RightAnchor is not { Target: not null } right) return;
        // With a stored offset of -40, the label is at -40 beside the button and at -16 without
        // it.
        right.Absolute = m_rightAnchorAbsolute + (shows ? 0 : RIGHT_ANCHOR_CORRECTION);
        m_lbValue.ResetAnchors();
    }

    /// <summary>
    /// Energy is written together with its maximum, other amounts as a plain number.
    /// </summary>
    void Write(long value) =>
        SetValueText(m_moneyType == money_type_e.energy ? UiFormat.Ratio(value, MetaFunc.GetEnergyMax()) : UiFormat.Number(value));
}
