/*
 * Holds the selection, preview and confirmation that all transfers share, while subclasses supply
 * the price, the resulting item, the level text and the request. Press fills the source and then
 * the target, UpdatePreview checks the source and builds the offer, and Confirm passes both ids to
 * Send. Whether two items go together isn't checked here but in the subclasses' SelectionProblem.
 */
using Ardo.Data;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Base of the transfers from one item to another. The player first selects the source, then the target. A transfer never fails.</summary>
public abstract class SmeltingUI_Succession(SmeltingUI window) : SmeltingUI_Form(window)
{
    const int GEAR = 78230, WHO_GIVES = 78250, WHO_TAKES = 78251, NO_TAKER = 78254;

    /// <summary>
    /// Ids of the source and the target; 0 means none. A target makes sense only with a source, so
    /// whatever drops the source must drop the target, too.
    /// </summary>
    protected long m_lMaterial, m_lTarget;

    public override IReadOnlyList<int> Lists { get; } = [GEAR];

    protected abstract SuccessionWords Words { get; }

    public override void Clear() => (m_lMaterial, m_lTarget) = (0, 0);

    public override bool IsChosen(Item.Element item) => item.DbId == m_lMaterial || item.DbId == m_lTarget;

    /// <summary>
    /// Pressing A, B and C in turn makes A the source and B the target, then replaces B with C.
    /// Pressing C again removes only the target, pressing A clears both.
    /// </summary>
    public override void Press(Item.Element item)
    {
        if (item.DbId == m_lMaterial) Clear();
        else if (item.DbId == m_lTarget) m_lTarget = 0;
        else if (m_lMaterial == 0) m_lMaterial = item.DbId;
        else m_lTarget = item.DbId;
    }

    public override void RemoveItem() => m_lTarget = 0;

    public override EnhancePreview UpdatePreview()
    {
        Item.Element giver = Held(ref m_lMaterial), taker = Held(ref m_lTarget);
        // The source may have gone or lost its level since it was selected; the target is then
        // dropped with it.
        if (!giver.IsValid || PriceOf(giver) is not var (money, price))
        {
            Clear();
            return new() { Title = Text(WHO_GIVES), Action = Text(Words.Action), DisabledReason = Text(Words.NoGiver) };
        }
        EnhancePreview offer = new()
        {
            Title = Text(WHO_TAKES), Materials = [new(giver, NameOf(giver), 0, 1, Press: LetGo)], Money = money, Price = price, Action = Text(Words.Action),
            DisabledReason = Text(NO_TAKER),
        };
        // Without a target, the offer already names the source and the price, but stays disabled.
        if (!taker.IsValid) return offer;
        Item.Element then = After(taker, giver);
        return offer with
        {
            TargetItem = taker, Title = taker.Name, Kind = KindOf(taker), From = StepOf(taker), To = StepOf(then), Changes = Changes(taker, then),
            DisabledReason = GameDataFunc.GetShortagePriceMsg(money, price),
        };
    }

    public override void Confirm()
    {
        (long taker, long giver) = (m_lTarget, m_lMaterial);
        // The ids were copied before the question, so a yes concerns this pair even if the
        // selection changes meanwhile.
        Ask(Text(Words.Really), () => Send(taker, giver), Words.Action);
    }

    /// <summary>Returns the price of a transfer from this item; null if it has nothing to transfer.</summary>
    protected abstract (money_type_e Money, int Price)? PriceOf(Item.Element giver);

    /// <summary>
    /// Works out the target as it would be after the transfer, for the preview only; the result
    /// window uses the item from the attempt.
    /// </summary>
    protected abstract Item.Element After(Item.Element taker, Item.Element giver);

    /// <summary>Returns the item's level as a text.</summary>
    protected abstract string StepOf(Item.Element item);

    protected virtual string NameOf(Item.Element giver) => giver.Name;

    protected abstract void Send(long taker, long giver);

    /// <summary>Shows the old and the new level, or only the new one if the item had none.</summary>
    protected void Show(EnhanceAttempt run, eUI_TYPE result)
    {
        (string before, string now) = (StepOf(run.Before), StepOf(run.After));
        // Compares texts, because only the subclass knows which level is transferred. An empty
        // item gives "+0" for reinforcement, so a change from +0 to +7 shows just +7.
        bool isFirst = before == StepOf(default);
        ItemUpgradeResultUI.Open(result, new(run)
        {
            IsTransfer = true, IsTranscendence = result == eUI_TYPE.ItemTranscendResult,
            Word = Text(Words.Done), From = isFirst ? "" : before, To = isFirst ? "" : now, UnchangedText = isFirst ? now : "",
            Changes = Changes(run.Before, run.After),
        });
    }

    /// <summary>
    /// Serves both as the action for pressing the source in the preview and as the last step of an
    /// attempt.
    /// </summary>
    protected void LetGo()
    {
        Clear();
        Window.Show();
    }

    protected readonly record struct SuccessionWords(int Action, int NoGiver, int Really, int Done);
}
