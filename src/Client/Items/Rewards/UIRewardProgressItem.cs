/*
 * Shows one reward of a progress bar: its step count, amount, icon and state. The owner sets the
 * contents and the callback, then drives the look through StateReward, which stores the state that
 * IsRewardAble, IsTakeReward and OnClick read. Clicks reach the callback only while the reward is
 * available.
 */
using ardo_define;
using reward_meta;
using static Ardo.Items.UIRewardProgressBar;

namespace Ardo.Items;

/// <summary>A reward on a progress bar.</summary>
public sealed class UIRewardProgressItem : Component
{
    public Sprite m_sprDisable = null!;
    public Sprite? m_sprIcon;
    public TextureWidget? m_texIcon;
    public Label? m_lbCount;
    public Label? m_lbValue;
    public Node? m_objEffect;
    public ItemTipButton? m_itemTipButton;

    /// <summary>Animation of the mark that covers a taken reward.</summary>
    public WidgetTween? m_tween;

    Action? m_onClickReward;
    int m_nCount;
    E_StateReward m_eState;

    public bool IsTakeReward => m_eState == E_StateReward.TakeReward;

    public bool IsRewardAble => m_eState == E_StateReward.Complete;

    public int GetCount() => m_nCount;

    public void SetCount(int nCount)
    {
        m_nCount = nCount;
        m_lbCount?.Text = nCount.ToString();
    }

    /// <summary>
    /// Zero empties the label instead of showing "0".
    /// </summary>
    public void SetValue(int nValue) => m_lbValue?.Text = nValue == 0 ? "" : UiFormat.Number(nValue);

    /// <summary>Shows the item texture with this name or, if there is none, the sprite.</summary>
    public void SetImage(string iconName)
    {
        // Without a texture widget no texture is looked up, so the sprite is used. SetTexture then
        // shows one of the two and hides the other.
        Texture? picture = m_texIcon is null ? null : ItemManager.GetIconTexture(iconName);
        if (picture is null) m_sprIcon?.SpriteName = iconName;
        SetTexture(picture);
    }

    public void SetTexture(Texture? texIcon)
    {
        m_texIcon?.mainTexture = texIcon;
        m_texIcon?.Active = texIcon is not null;
        m_sprIcon?.Active = texIcon is null;
    }

    public void SetRewardType(reward_type_value? value)
    {
        Node.Active = value is not null;
        if (value is null) return;
        // For these types the amount is in Value; for others Count is shown, as at least 1.
        bool money = value.Type is RewardType_e.gold or RewardType_e.diamond or RewardType_e.highmission_point;
        SetValue(money ? value.Value : Math.Max(1, value.Count));
        SetImage(RewardItem.GetIconPath(value));
        SetToolTip(value);
    }

    public void SetToolTip(reward_type_value value) => m_itemTipButton?.SetReward(value);

    /// <summary>Sets the state. While the reward is available, a click takes it instead of showing the tooltip.</summary>
    public void StateReward(E_StateReward eState, bool bPlayTween)
    {
        // Compared before the state is overwritten, so that setting TakeReward again doesn't
        // replay the animation.
        bool changed = m_eState != eState;
        m_eState = eState;
        m_sprDisable.Active = IsTakeReward;
        m_objEffect?.Active = IsRewardAble;
        if (IsRewardAble) m_itemTipButton?.OffToolTip();
        else m_itemTipButton?.OnToolTip();
        // Without the animation, the mark has already been switched on above.
        if (!IsTakeReward || !bPlayTween || !changed || m_tween is null) return;
        m_tween.Enabled = true;
        m_tween.Reset();
        m_tween.PlayForward();
    }

    public void SetClickEvent(Action? onClickEvent) => m_onClickReward = onClickEvent;

    [Bound]
    public void OnClick()
    {
        if (IsRewardAble) m_onClickReward?.Invoke();
    }

    protected override void OnCreated()
    {
        // A tween found on the mark's node is disabled until StateReward plays it; one that is
        // already assigned isn't touched.
        if (m_tween is null && (m_tween = m_sprDisable.Node.Get<WidgetTween>()) is not null) m_tween.Enabled = false;
        // With neither a button nor a texture widget this stays null, and the tooltip calls do
        // nothing.
        m_itemTipButton ??= m_texIcon?.Node.GetOrAddComponent<ItemTipButton>();
    }
}
