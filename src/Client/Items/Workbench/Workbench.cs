using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// The part of an enhancement window that shows the selected item, the chance of success, the materials, the possible result and the price. The window provides
/// the content and handles the clicks.
/// </summary>
public sealed class Workbench : Component
{
    /// <summary>Seconds to fill the whole ring, and the minimum and maximum duration of one change of the ring.</summary>
    const float TURN_SECONDS = 0.5f, SHORTEST = 0.4f, LONGEST = 1;

    /// <summary>Heights of the panel for the changes, in UI units: with the text about a failure below it, and without.</summary>
    const int LOW = 212, TALL = 320;

    const int GROWN = 78660;

    public Label m_name = null!, m_kind = null!, m_rate = null!, m_from = null!, m_to = null!, m_loss = null!, m_cost = null!, m_action = null!;
    public Sprite m_chance = null!, m_sign = null!, m_coin = null!, m_well = null!;
    public ItemSlotUI m_thing = null!;
    public Node m_empty = null!, m_odds = null!, m_spark = null!, m_way = null!, m_or = null!, m_bill = null!, m_belt = null!;

    /// <summary>A mark for an enhancement that can't fail, and a flash for changes without a result window.</summary>
    public Node m_sure = null!, m_objEffect = null!;

    /// <summary>
    /// The background that is lit while nothing is missing, an additional effect for several materials, and the mark that a click removes the item.
    /// </summary>
    public Node m_heat = null!, m_objReady = null!, m_objClose = null!;
    public RowPool<StatLine> m_changes = null!;
    public RowPool<WorkbenchMaterial> m_goods = null!, m_food = null!;
    public Button m_btnDare = null!;

    EnhancePreview m_offer = new();

    /// <summary>Current fill of the ring: 1 is a full ring. For growth, each gained level adds 1. The speed is the change per second.</summary>
    float m_fLit, m_fSpeed;

    /// <summary>Raised when the player clicks the button and nothing is missing.</summary>
    public Signal Confirmed { get; } = new();

    /// <summary>Raised when the player clicks the selected item.</summary>
    public Signal ItemPressed { get; } = new();

    float Lit => !m_offer.TargetItem.IsValid && m_offer.Sign == "" ? 0
        : m_offer.Chance is { } chance ? Math.Clamp(chance, 0, 100) / 100f : m_offer.Growth ?? (m_offer.IsDark ? 0 : 1);

    public void Set(EnhancePreview offer)
    {
        // For another item, the ring continues from its visible fill, without the levels that the previous item has gained.
        if ((offer.TargetItem.DbId, offer.TargetItem.MetaId) != (m_offer.TargetItem.DbId, m_offer.TargetItem.MetaId)) m_fLit = m_chance.FillAmount;
        m_offer = offer;
        ShowThing();
        (m_from.Text, m_to.Text) = (offer.From, offer.To);
        m_way.Active = offer.From != "" && offer.To != "";
        m_well.Height = offer.FailureText == "" ? TALL : LOW;
        m_changes.Fill(offer.Changes);
        m_or.Active = offer.FailureText != "";
        m_loss.Text = offer.FailureText;
        m_belt.Active = offer.Materials.Count > 0;
        m_goods.Fill(offer.Materials);
        m_food.Fill(offer.Food);
        SetSpeed();
        m_bill.Active = offer.Price is not null;
        m_coin.SpriteName = GameDataFunc.GetMoneyImgName(offer.Money);
        m_cost.Text = UiFormat.Number(offer.Price);
        m_cost.Color = InventoryManager.CheckEnoughPrice(offer.Money, offer.Price ?? 0) ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        m_action.Text = offer.Action;
        // If something is missing, the button looks disabled but stays clickable, because a click shows what is missing.
        m_heat.Active = offer.DisabledReason == "";
        bool ready = m_heat.Active && offer.TargetItem.IsValid && offer.Materials.Count > 1;
        if (ready && !m_objReady.Active) WidgetTween.Replay(m_objReady);
        m_objReady.Active = ready;
        m_btnDare.SetState(offer.DisabledReason == "" ? Button.State.Normal : Button.State.Disabled, immediate: false);
    }

    /// <summary>Lets the selected item flash.</summary>
    public void Flash()
    {
        m_objEffect.Active = true;
        WidgetTween.Replay(m_objEffect);
    }

    /// <summary>Shows how an item has grown within its level, and calls <paramref name="end"/> after that.</summary>
    public void Grow(float from, float to, Action end)
    {
        Flash();
        m_offer = m_offer with { Growth = to };
        (m_fLit, m_fSpeed) = (from, (to - from) / LONGEST);
        After(LONGEST, end, realTime: true);
    }

    protected override void OnCreated() => m_thing.m_tooltip?.Enabled = false;

    protected override void Update()
    {
        float step = Clock.RealDelta * m_fSpeed;
        m_fLit += Math.Clamp(Lit - m_fLit, -step, step);
        // At the end of a level the ring stays full.
        m_chance.FillAmount = m_fLit > 0 && m_fLit == Lit && m_fLit % 1 == 0 ? 1 : m_fLit % 1;
        if (m_offer.Growth is null) return;
        // Rounding first keeps a floating-point error from cutting off a whole percent.
        m_rate.Text = LocalizeText.Translation(GROWN, MathF.Floor(MathF.Round(m_chance.FillAmount * 100, 3)));
        if (m_offer.To != "") m_to.Text = m_fLit == Lit ? m_offer.To : $"{m_offer.TargetItem.Meta.Level + (int)m_fLit}";
    }

    void SetSpeed()
    {
        float way = Math.Abs(Lit - m_fLit);
        m_fSpeed = way / Math.Clamp(way * TURN_SECONDS, SHORTEST, LONGEST);
    }

    void ShowThing()
    {
        bool thing = m_offer.TargetItem.IsValid;
        m_name.Text = m_offer.Title;
        m_name.Color = thing ? GameDataFunc.GetItemGradeColor((ardo_define.ItemGrade_e)m_offer.TargetItem.Grade) : ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL;
        m_kind.Text = m_offer.Kind;
        if (thing) m_thing.Set(m_offer.TargetItem);
        else m_thing.SetEmpty();
        m_thing.SetEquipped(false);
        m_thing.SetLock(false);
        m_objClose.Active = thing;
        m_sign.SpriteName = m_offer.Sign;
        m_sign.Active = m_offer.Sign != "";
        m_empty.Active = !thing && m_offer.Sign == "";
        m_odds.Active = m_offer.Chance is not null || m_offer.Growth is not null;
        m_sure.Active = m_offer.Chance >= 100;
        m_rate.Text = m_offer.Bonus == "" ? $"{m_offer.Chance}%" : $"{m_offer.Chance}% [FFB74F]{m_offer.Bonus}[-]";
        m_spark.Active = !m_empty.Active;
    }

    [Bound]
    void OnDare()
    {
        if (m_offer.DisabledReason == "") Confirmed.Invoke();
        else InGameNoticeUI.ShowFeedbackMessage(m_offer.DisabledReason);
    }

    [Bound]
    void OnTake() => ItemPressed.Invoke();
}
