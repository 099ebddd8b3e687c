using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Passes on how far a piece has transcended. Nothing can fail.</summary>
public sealed class SmeltingUI_BeyondSuccessive(SmeltingUI window) : SmeltingUI_Succession(window)
{
    const int ACTION = 78268, NO_GIVER = 78269, REALLY = 900982014, DONE = 900981665, STEP = 78267;

    public override bool HasAllView => false;

    public override bool Shows(Item.Element item) => Transcendence.IsGear(item);

    public override bool IsBlocked(Item.Element item) => Transcendence.PlaceOf(Held(ref m_lMaterial)) is { } place
        ? item.Transcend >= place.Succession_Level : item.Lock || Transcendence.PlaceOf(item) is null;

    /// <summary>Who has most to give comes first.</summary>
    public override int Compare(Item.Element one, Item.Element other) =>
        one.Transcend != other.Transcend ? other.Transcend.CompareTo(one.Transcend) : base.Compare(one, other);

    public override BenchOffer Offer()
    {
        Item.Element giver = Held(ref m_lMaterial), taker = Held(ref m_lTarget);
        if (Transcendence.PlaceOf(giver) is not { } place)
        {
            Clear();
            return new() { Title = Text(WHO_GIVES), Action = Text(ACTION), Missing = Text(NO_GIVER) };
        }
        BenchOffer offer = new()
        {
            Title = Text(WHO_TAKES),
            Goods = [new(giver, giver.Name, 0, 1, Press: LetGo)],
            Money = place.SuccessionCost_Type,
            Price = place.SuccessionCost_Value,
            Action = Text(ACTION),
            Missing = Text(NO_TAKER),
        };
        return !taker.IsValid ? offer : offer with
        {
            Thing = taker,
            Title = taker.Name,
            Kind = taker.Meta.Type_name ?? "",
            From = Step(taker.Transcend),
            To = $"{place.Succession_Level}",
            Changes = Changes(taker, taker with { Transcend = place.Succession_Level }),
            Missing = InventoryManager.GetShortagePriceMsg(place.SuccessionCost_Type, place.SuccessionCost_Value),
        };
    }

    public override void Dare() => Ask(REALLY, Send);

    static string Step(int transcend) => transcend == 0 ? "–" : Text(STEP, transcend);

    void Send()
    {
        (long taker, long giver) = (m_lTarget, m_lMaterial);
        EnhanceRun.Begin<Message.SmeltingTranscendenceSuccessive>(
            Window, Id_e.sa_item_transcend_relocate, () => NetworkManager.Instance?.cq_item_transcend_relocate(taker, giver), taker, [giver], Show, LetGo);
    }

    static void Show(EnhanceRun run) => ItemUpgradeResultUI.Open(eUI_TYPE.ItemTranscendResult, new(run)
    {
        Word = Text(DONE),
        From = Step(run.Before.Transcend),
        To = Step(run.After.Transcend),
        Changes = Changes(run.Before, run.After),
    });
}
