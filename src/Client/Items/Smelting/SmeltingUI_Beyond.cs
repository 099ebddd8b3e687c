using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using transcend_meta;
using transcendadd_meta;

namespace Ardo.Items;

/// <summary>
/// Transcends equipment. An attempt costs gold and a full gauge of transcendence experience. Failures add to a bonus that can be used to increase the chance of
/// a later attempt.
/// </summary>
public sealed class SmeltingUI_Beyond(SmeltingUI window) : SmeltingUI_Form(window)
{
    const int GEAR = 78230, ACTION = 78260, FAILURE_COST = 78261, FAILURE_BONUS = 78262;
    const int CONFIRM_TRANSCEND = 22620, USE_PATIENCE = 900982013, SUCCESS = 78263, FAILURE = 78264, STILL = 78265, CONSOLATION = 78266,
        EXPERIENCE = 78288, NOT_FULL = 22622;

    const string EXPERIENCE_ICON = "icon_exp_equip";

    long m_lTarget;
    int m_nFailCount;
    bool m_bUsePoint, m_bInitFailCount;

    public override IReadOnlyList<int> Lists { get; } = [GEAR];

    /// <summary>Number of failures, as last sent by the server.</summary>
    public int FailCount
    {
        get => m_nFailCount;
        set
        {
            m_nFailCount = value;
            m_bUsePoint &= Transcendence.FailureBonusOf(value) > 0;
        }
    }

    public override void Opened()
    {
        if (!m_bInitFailCount) NetworkManager.Instance?.cq_transcend_fail_num();
        m_bInitFailCount = true;
    }

    public override void Clear() => (m_lTarget, m_bUsePoint) = (0, false);

    public override bool Shows(Item.Element item) => Transcendence.StepOf(item) is not null && (Window.AllView || item.IsEquipped);

    /// <summary>Sorts by slot and grade, whether the items are worn or not.</summary>
    public override int Compare(Item.Element one, Item.Element other) =>
        (one.AbilityMeta.Equip_type, -one.Grade).CompareTo((other.AbilityMeta.Equip_type, -other.Grade));

    public override bool IsChosen(Item.Element item) => item.DbId == m_lTarget;

    public override int SelectionProblem(Item.Element item) => 0;

    public override void Press(Item.Element item) => (m_lTarget, m_bUsePoint) = (item.DbId == m_lTarget ? 0 : item.DbId, false);

    public override void RemoveItem() => Clear();

    public override EnhancePreview UpdatePreview()
    {
        Item.Element gear = Held(ref m_lTarget);
        if (Transcendence.StepOf(gear) is not { } step)
            return NoStep(ref m_lTarget, gear is { IsValid: true, Transcend: > 0 } ? Transcendence.LevelText(gear.Transcend) : "", Text(ACTION)) with
            {
                Materials = [Learned],
            };
        int chance = ChanceOf(step), patience = Transcendence.FailureBonusOf(FailCount);
        return new()
        {
            TargetItem = gear,
            Title = gear.Name,
            Kind = gear.Meta.Type_name ?? "",
            Chance = chance,
            From = Transcendence.LevelText(gear.Transcend),
            To = $"{gear.Transcend + 1}",
            Changes = Changes(gear, gear with { Transcend = gear.Transcend + 1 }),
            FailureText = chance >= 100 ? "" : Text(FAILURE_COST),
            Materials =
            [
                Learned,
                .. patience == 0 ? (WorkbenchMaterial[])[] :
                [
                    new(default, Text(FAILURE_BONUS, patience), MostFailures, FailCount, Sign: "mark_time", Used: m_bUsePoint,
                        Press: OnUsePoint, IsGauge: true),
                ],
            ],
            Price = step.Need_gold,
            Action = Text(ACTION),
            DisabledReason = Experience < 1 ? Text(NOT_FULL) : GameDataFunc.GetShortagePriceMsg(money_meta.money_type_e.gold, step.Need_gold),
        };
    }

    public override void Confirm() => Ask(Text(CONFIRM_TRANSCEND), Order());

    /// <summary>A mark on the bar of failures, and the label with the bonus from there on.</summary>
    public readonly record struct AddTranscendRateData(Node targetObj, Label label);

    /// <summary>
    /// Places a mark on the bar of failures wherever the bonus rises by a step, and shows the bonus there. <c>nParentSize</c> is the bar's width in pixels.
    /// </summary>
    public static void SetTranscendAddRate(IEnumerable<AddTranscendRateData> listObj, int nParentSize)
    {
        transcendadd_data[] rows = [.. MetaTable.Instance.All<transcendadd_data>()];
        IEnumerable<int> steps = Enumerable.Range(0, rows.Length).Where(i => rows[i].Star_count != (i == 0 ? 0 : rows[i - 1].Star_count));
        foreach (((Node mark, Label label), int step) in listObj.Zip(steps))
        {
            mark.LocalPosition = mark.LocalPosition with { X = ((step + 1f) / rows.Length * nParentSize) - (nParentSize / 2) };
            label.Text = $"{rows[step].Add_probability}%";
        }
    }

    public static int MostFailures => MetaTable.Instance.All<transcendadd_data>().Count() - 1;

    /// <summary>The transcendence experience as a part of what an attempt needs, from 0 to 1.</summary>
    static float Experience => UnitManager.Instance?.PC?.p_UnitData.GetTranscendExpPercent() ?? 1;

    static WorkbenchMaterial Learned => new(default, Text(EXPERIENCE, (Experience * 100).ToString("0.##")), 0, 0, Sign: EXPERIENCE_ICON, Share: Experience);

    int ChanceOf(transcend_data step) => step.Probability + (m_bUsePoint ? Transcendence.FailureBonusOf(FailCount) : 0);

    void OnUsePoint()
    {
        if (m_bUsePoint) UsePoint(false);
        else Ask(Text(USE_PATIENCE), () => UsePoint(true));
    }

    void UsePoint(bool use)
    {
        m_bUsePoint = use;
        Window.Show();
    }

    /// <summary>Returns the action that sends the request. It uses a copy of the current selection, which may change before the player confirms.</summary>
    Action Order()
    {
        if (Transcendence.StepOf(Held(ref m_lTarget)) is not { } step) return static () => { };
        (long gear, bool patience, int chance) = (m_lTarget, m_bUsePoint, Math.Min(100, ChanceOf(step)));
        return () => EnhanceAttempt.Begin<Message.SmeltingTranscendence>(
            Window, Id_e.sa_item_transcend, () => NetworkManager.Instance?.cq_item_transcend(gear, patience), gear, [],
            run => ShowResult(run, chance, FailCount), OnSeen);
    }

    void OnSeen() => UsePoint(false);

    /// <param name="run">The finished attempt.</param>
    /// <param name="chance">The chance of success in percent.</param>
    /// <param name="failures">Number of failures after the attempt.</param>
    public static void ShowResult(EnhanceAttempt run, int chance, int failures = 0)
    {
        (int before, int now) = (run.Before.Transcend, run.After.Transcend);
        bool good = now > before;
        ItemUpgradeResultUI.Open(eUI_TYPE.ItemTranscendResult, new(run)
        {
            Succeeded = good,
            IsTranscendence = true,
            Chance = chance,
            Word = Text(good ? SUCCESS : FAILURE),
            From = good ? Transcendence.LevelText(before) : "",
            To = good ? Transcendence.LevelText(now) : "",
            UnchangedText = good || before == 0 ? "" : Text(STILL, Transcendence.LevelText(before)),
            ConsolationText = good ? "" : Text(CONSOLATION),
            Failures = good ? null : failures,
            MaterialSign = EXPERIENCE_ICON,
            Changes = good ? Changes(run.Before, run.After) : [],
        });
    }
}
