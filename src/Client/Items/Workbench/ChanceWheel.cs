using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using itemset_meta;

namespace Ardo.Items;

/// <summary>
/// The animation that reveals the result of an enhancement. A spark runs round a ring, slows down and stops in the part for success or for failure. The sizes
/// of both parts correspond to the chance. Meanwhile the first material flies into the ring.
/// </summary>
public sealed class ChanceWheel : Component
{
    const float COMES = 0.25f, RUNS = 1.1f, GOES_IN = 0.8f, SET_STEP = 48;
    const int TURNS = 3, CIRCLE = 360;

    static readonly Color s_cold = new(0.48f, 0.37f, 0.32f);

    public ItemSlotUI m_thing = null!, m_material = null!;
    public Sprite m_sign = null!, m_materialSign = null!, m_embers = null!;
    public Node m_spark = null!, m_good = null!, m_great = null!, m_after = null!, m_way = null!, m_objMaterial = null!;
    public Label m_lbTitle = null!, m_labelItemName = null!, m_from = null!, m_to = null!, m_still = null!, m_comfort = null!, m_on = null!;
    public RowPool<StatLine> m_gains = null!;

    /// <summary>For transcendence: the number of failures, and the bonus for the next attempt.</summary>
    public PatienceGauge m_patience = null!;

    /// <summary>Backgrounds of the animation while a socket item evolves or awakens.</summary>
    public Node m_objEvolution = null!, m_objAwake = null!;

    /// <summary>Effects of the animation for transfers and for transcendence. A transfer of a transcendence level has both.</summary>
    public Node m_objPassing = null!, m_objStars = null!;

    /// <summary>For awakenings: the icons of the possible sets, shown until the result appears.</summary>
    public List<Sprite> m_listSet = [];

    bool m_bRuns;
    float m_fTime, m_fStop;

    /// <summary>Raised when the player clicks anywhere, or on the button.</summary>
    public Signal Pressed { get; } = new();

    /// <summary>Shows the item as it was before and starts the animation. Returns its duration in seconds.</summary>
    public float Play(EnhanceOutcome outcome, Item.Element before)
    {
        ShowThing(outcome, before);
        m_good.Active = m_great.Active = m_after.Active = false;
        m_lbTitle.Text = "";
        m_embers.Color = Color.White;
        m_embers.FillAmount = (outcome.Chance ?? 0) / 100f;
        m_bRuns = m_spark.Active = outcome.Chance is not null;
        (m_fTime, m_fStop) = (0, StopOf(outcome));
        Item.Element material = outcome.Run.Materials.FirstOrDefault();
        m_objMaterial.Active = material.IsValid || outcome.MaterialSign != "";
        m_material.Node.Active = material.IsValid;
        (m_materialSign.Active, m_materialSign.SpriteName) = (!material.IsValid, outcome.MaterialSign);
        if (material.IsValid) ShowMaterial(material);
        WidgetTween.Replay(m_objMaterial);
        (m_objEvolution.Active, m_objAwake.Active) = (outcome.IsEvolution, outcome.PossibleSets.Count > 0);
        (m_objPassing.Active, m_objStars.Active) = (outcome.IsTransfer, outcome.IsTranscendence);
        foreach (Node effect in new[] { m_objEvolution, m_objAwake, m_objPassing, m_objStars }) WidgetTween.Replay(effect);
        ShowSets(outcome.PossibleSets);
        return m_bRuns ? COMES + RUNS : material.IsValid ? GOES_IN : COMES;
    }

    public void ShowEnd(EnhanceOutcome outcome, Item.Element now)
    {
        m_bRuns = m_objMaterial.Active = m_objEvolution.Active = m_objAwake.Active = m_objPassing.Active = m_objStars.Active = false;
        ShowSets([]);
        ShowThing(outcome, now);
        m_good.Active = outcome.Succeeded;
        m_great.Active = outcome.IsCritical;
        if (outcome.IsCritical) WidgetTween.Replay(m_great);
        m_after.Active = true;
        m_spark.Active = !outcome.Succeeded;
        TurnSpark(m_fStop);
        if (outcome.Succeeded) m_embers.FillAmount = 1;
        else m_embers.Color = s_cold;
        (m_lbTitle.Text, m_still.Text, m_comfort.Text) = (outcome.Word, outcome.UnchangedText, outcome.ConsolationText);
        m_lbTitle.Color = !outcome.IsTranscendence ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL
            : outcome.Succeeded ? ConfigData.UIColor.ITEM_COLOR_SUCCESS : ConfigData.UIColor.ITEM_COLOR_FAIL;
        (m_from.Text, m_to.Text) = (outcome.From, outcome.To);
        m_way.Active = outcome.From != "" && outcome.To != "";
        m_on.Text = LocalizeText.Translation(outcome.Succeeded ? GOOD : WELL_THEN);
        m_gains.Fill(outcome.Succeeded ? outcome.Changes : outcome.Changes.Select(line => line with { Against = null }));
        m_patience.Node.Active = outcome.Failures is not null;
        if (outcome.Failures is { } failures) m_patience.Show(failures, counts: true);
        if (outcome.Succeeded && (outcome.IsTranscendence || outcome.PossibleSets.Count > 0))
            SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.ItemGradeUp);
        else SoundManager.Instance?.PlayUISound(outcome.Succeeded ? ConfigData.SOUND_UI_ITEM_UPGRADE_SUCCESS : ConfigData.SOUND_UI_ITEM_UPGRADE_FAIL, 1);
    }

    protected override void OnCreated()
    {
        // A click on the item must close the result like any other click, so there is no tooltip.
        m_thing.m_tooltip?.Enabled = false;
        m_material.m_tooltip?.Enabled = false;
    }

    protected override void Update()
    {
        if (!m_bRuns) return;
        m_fTime += Clock.RealDelta;
        float left = 1 - Math.Clamp((m_fTime - COMES) / RUNS, 0, 1);
        TurnSpark(m_fStop * (1 - (left * left * left)));
    }

    /// <summary>
    /// Returns the angle at which the spark stops: a random position in the part for the actual result, so that near misses aren't more frequent than they
    /// should be.
    /// </summary>
    static float StopOf(EnhanceOutcome outcome)
    {
        float edge = (outcome.Chance ?? 100) / 100f, share = App.Random.NextSingle();
        return ((outcome.Succeeded ? share * edge : edge + (share * (1 - edge))) + TURNS) * CIRCLE;
    }

    void ShowThing(EnhanceOutcome outcome, Item.Element thing)
    {
        bool shown = thing.IsValid && outcome.Sign == "";
        if (shown) m_thing.Set(thing);
        else m_thing.SetEmpty();
        m_thing.SetEquipped(false);
        m_sign.SpriteName = outcome.Sign;
        m_sign.Active = outcome.Sign != "";
        m_labelItemName.Text = outcome.Name == "" && shown ? thing.Name : outcome.Name;
        m_labelItemName.Color = shown ? GameDataFunc.GetItemGradeColor((ItemGrade_e)thing.Grade) : ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL;
    }

    void ShowMaterial(Item.Element material)
    {
        m_material.Set(material);
        m_material.SetCount(1);
        m_material.SetLock(false);
    }

    void ShowSets(IReadOnlyList<itemset_data> sets)
    {
        foreach ((int i, Sprite icon) in m_listSet.Index())
        {
            icon.Active = i < sets.Count;
            if (i >= sets.Count) continue;
            icon.SpriteName = sets[i].Icon_name;
            icon.Color = Color.TryParse(sets[i].Icon_color, out Color color) ? color : Color.White;
            icon.Node.LocalPosition = icon.Node.LocalPosition with { X = SET_STEP * (i - ((sets.Count - 1) / 2f)) };
        }
    }

    void TurnSpark(float degrees) => m_spark.LocalAngles = new(0, 0, -degrees);

    [Bound]
    void OnPress() => Pressed.Invoke();

    const int GOOD = 78204, WELL_THEN = 78205;
}
