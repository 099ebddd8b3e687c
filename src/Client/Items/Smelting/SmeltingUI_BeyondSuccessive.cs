using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Transfers the transcendence level of an item to another one.</summary>
public sealed class SmeltingUI_BeyondSuccessive(SmeltingUI window) : SmeltingUI_Succession(window)
{
    const int HAS_IT = 78285;

    protected override SuccessionWords Words { get; } = new(Action: 78268, NoGiver: 78269, Really: 900982014, Done: 900981665);

    public override bool HasAllView => false;

    public override bool Shows(Item.Element item) => Transcendence.IsEquipment(item);

    public override int SelectionProblem(Item.Element item) => Transcendence.LevelRowOf(Held(ref m_lMaterial)) is { } place
        ? item.Transcend >= place.Succession_Level ? HAS_IT : 0 : item.Lock ? IN_USE : Transcendence.LevelRowOf(item) is null ? Words.NoGiver : 0;

    /// <summary>Sorts items with the highest transcendence level first, then by slot and grade, whether they are worn or not.</summary>
    public override int Compare(Item.Element one, Item.Element other) => OrderOf(other).CompareTo(OrderOf(one));

    /// <summary>Shows the level that the target gets beside its current level or, without a target, beside the source's level.</summary>
    public override EnhancePreview UpdatePreview()
    {
        EnhancePreview offer = base.UpdatePreview();
        return Transcendence.LevelRowOf(Held(ref m_lMaterial)) is { } place
            ? offer with { From = offer.TargetItem.IsValid ? offer.From : Transcendence.LevelText(place.Meta_id), To = $"{place.Succession_Level}" } : offer;
    }

    protected override (money_type_e Money, int Price)? PriceOf(Item.Element giver) =>
        Transcendence.LevelRowOf(giver) is { } place ? (place.SuccessionCost_Type, place.SuccessionCost_Value) : null;

    protected override Item.Element After(Item.Element taker, Item.Element giver) =>
        taker with { Transcend = Transcendence.LevelRowOf(giver)?.Succession_Level ?? taker.Transcend };

    protected override string StepOf(Item.Element item) => Transcendence.LevelText(item.Transcend);

    protected override void Send(long taker, long giver) => EnhanceAttempt.Begin<Message.SmeltingTranscendenceSuccessive>(
        Window, Id_e.sa_item_transcend_relocate, () => NetworkManager.Instance?.cq_item_transcend_relocate(taker, giver), taker, [giver],
        run => Show(run, eUI_TYPE.ItemTranscendResult), LetGo);

    static int OrderOf(Item.Element item) => (10_000 * item.Transcend) + item.Grade - (1000 * (int)item.AbilityMeta.Equip_type);
}
