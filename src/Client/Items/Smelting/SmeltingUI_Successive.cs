using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Transfers the reinforcement level of an item to another one for the same slot.</summary>
public sealed class SmeltingUI_Successive(SmeltingUI window) : SmeltingUI_Succession(window)
{
    const int OTHER_PLACE = 78286, HAS_IT = 78285;

    protected override SuccessionWords Words { get; } = new(Action: 78252, NoGiver: 78253, Really: 50876, Done: 78255);

    /// <summary>Worn items can only be targets, so they are shown only after a source has been selected.</summary>
    public override bool Shows(Item.Element item) =>
        Reinforcement.LevelRowOf(item) is not null && (Window.AllView || !item.IsEquipped || (m_lMaterial != 0 && SelectionProblem(item) == 0));

    public override int SelectionProblem(Item.Element item) => Held(ref m_lMaterial) is { IsValid: true } giver
        ? item.AbilityMeta.Equip_type != giver.AbilityMeta.Equip_type ? OTHER_PLACE : item.ReinforceLevel >= giver.ReinforceLevel ? HAS_IT : 0
        : item.ReinforceLevel == 0 ? Words.NoGiver : item.IsEquipped || item.Lock ? IN_USE : 0;

    /// <summary>Only the target gets a check mark, which distinguishes it from the source.</summary>
    public override void Mark(SlotCell cell, Item.Element item) => cell.m_slot.SetCheck(item.DbId == m_lTarget);

    public override void Press(Item.Element item)
    {
        base.Press(item);
        Window.RefreshItems();
    }

    protected override (money_type_e Money, int Price)? PriceOf(Item.Element giver) =>
        Reinforcement.LevelRowOf(giver) is { } place ? (place.Relocate_money_type, place.Relocate_money_value) : null;

    protected override Item.Element After(Item.Element taker, Item.Element giver) => taker with { ReinforceLevel = giver.ReinforceLevel };

    protected override string StepOf(Item.Element item) => $"+{item.ReinforceLevel}";

    protected override string NameOf(Item.Element giver) => $"{giver.Name} {StepOf(giver)}";

    protected override void Send(long taker, long giver) => EnhanceAttempt.Begin<Message.SmeltingShowRelocateResult>(
        Window, Id_e.sa_item_relocate, () => NetworkManager.Instance?.cq_item_relocate(taker, giver), taker, [giver],
        run => Show(run, eUI_TYPE.ItemUpgradeSuccess), LetGo);
}
