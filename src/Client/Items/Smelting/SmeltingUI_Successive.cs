using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Passes the steps of one piece on to another one for the same place. Nothing can fail.</summary>
public sealed class SmeltingUI_Successive(SmeltingUI window) : SmeltingUI_Succession(window)
{
    const int ACTION = 78252, NO_GIVER = 78253, REALLY = 50876, DONE = 78255;

    /// <summary>What is worn can only take, so it comes up once somebody gives.</summary>
    public override bool Shows(Item.Element item) =>
        Reinforcement.PlaceOf(item) is not null && (Window.AllView || !item.IsEquipped || (m_lMaterial != 0 && !IsBlocked(item)));

    public override bool IsBlocked(Item.Element item) => Held(ref m_lMaterial) is { IsValid: true } giver
        ? item.AbilityMeta.Equip_type != giver.AbilityMeta.Equip_type || item.ReinforceLevel >= giver.ReinforceLevel
        : item.IsEquipped || item.Lock || item.ReinforceLevel == 0;

    public override void Press(Item.Element item)
    {
        base.Press(item);
        Window.ShowThings();
    }

    public override BenchOffer Offer()
    {
        Item.Element giver = Held(ref m_lMaterial), taker = Held(ref m_lTarget);
        if (!giver.IsValid || Reinforcement.PlaceOf(giver) is not { } place)
        {
            Clear();
            return new() { Title = Text(WHO_GIVES), Action = Text(ACTION), Missing = Text(NO_GIVER) };
        }
        BenchOffer offer = new()
        {
            Title = Text(WHO_TAKES),
            Goods = [new(giver, $"{giver.Name} +{giver.ReinforceLevel}", 0, 1, Press: LetGo)],
            Money = place.Relocate_money_type,
            Price = place.Relocate_money_value,
            Action = Text(ACTION),
            Missing = Text(NO_TAKER),
        };
        return !taker.IsValid ? offer : offer with
        {
            Thing = taker,
            Title = taker.Name,
            Kind = taker.Meta.Type_name ?? "",
            From = $"+{taker.ReinforceLevel}",
            To = $"+{giver.ReinforceLevel}",
            Changes = Changes(taker, taker with { ReinforceLevel = giver.ReinforceLevel }),
            Missing = InventoryManager.CheckEnoughPrice(offer.Money, offer.Price ?? 0) ? "" : InventoryManager.GetShortagePriceMsg(offer.Money, offer.Price ?? 0),
        };
    }

    public override void Dare() => Ask(REALLY, Send);

    void Send()
    {
        (long taker, long giver) = (m_lTarget, m_lMaterial);
        EnhanceRun.Begin<Message.SmeltingShowRelocateResult>(
            Window, Id_e.sa_item_relocate, () => NetworkManager.Instance?.cq_item_relocate(taker, giver), taker, [giver], Show, LetGo);
    }

    static void Show(EnhanceRun run) => ItemUpgradeResultUI.Open(eUI_TYPE.ItemUpgradeSuccess, new(run)
    {
        Word = Text(DONE),
        From = $"+{run.Before.ReinforceLevel}",
        To = $"+{run.After.ReinforceLevel}",
        Changes = Changes(run.Before, run.After),
    });
}
