/*
 * Puts the widgets of one sheet into chosen states, all in Start. The widgets come in through the
 * public fields, which Start uses without a check, so they have to be set before it runs. The two
 * lists are opened by calling the click of their own buttons, after they have been initialized.
 */
using Ardo.Items;

namespace Ardo.Gallery.Sheets;

/// <summary>Drop-down lists, check boxes, a number field, and labels with numbers.</summary>
[Needs(typeof(Panel))]
public sealed class Choices : Component
{
    public CustomDropBox m_drop = null!;
    public UIComboBox m_combo = null!;
    public SetCountUI m_count = null!;
    public Button m_rest = null!;
    public UIButtonMultiWidget m_why = null!;
    public List<ObjCheckBox> m_ticks = [];
    public UIAbilityComponent m_abilities = null!;
    /// <summary>
    /// Start writes to the indices 0 to 2, so at least three are needed, while m_ticks can have any
    /// length.
    /// </summary>
    public List<LabelPack> m_chances = [];
    public RemainTimeLabel m_time = null!, m_calm = null!, m_watch = null!;
    public TimerComponent m_timer = null!;
    public ObjectsEnable m_stars = null!;
    public Label m_cut = null!;

    protected override void Start()
    {
        m_drop.Initialize(["All grades", "Normal", "Magic", "Rare", "Epic", "Unique", "Legend"], 2, null, null);
        m_drop.m_btnOpen.OnClick();
        m_combo.Initialize();
        m_combo.SetSelect(1);
        m_combo.m_btnOpenList.OnClick();
        m_count.Initialzie(40);
        m_count.SetCount(12);
        m_rest.Node.Get<ButtonActiver>()!.OnClickButton();
        m_why.isEnabled = false;
        for (int i = 0; i < m_ticks.Count; i++)
        {
            m_ticks[i].Initialize(null);
            m_ticks[i].SetInfo(i == 1);
        }
        // The three Set calls below use 0, 1 and 2, one for each entry here, so both have to
        // change together.
        m_abilities.m_listComponent =
        [
            new() { showTitle = true, localizationKey = 74001 }, new() { showTitle = true, localizationKey = 74002, showCompare = true },
            new() { showTitle = true, localizationKey = 74003, showEmpty = true },
        ];
        m_abilities.Initialize(useInspector: true);
        m_abilities.Set(0, new([701], []));
        m_abilities.Set(1, new([701, 704, 830], [702, 704, 810, 706]));
        m_abilities.Set(2, new());
        m_chances[0].Setitem("Traveller’s parcel", 12.5f);
        m_chances[1].Setitem("Wind feather", 3.25f);
        m_chances[2].Setitem("Duskwarden Blade", 0.0125f);
        m_time.setRemainTime(3725);
        // The end is counted from the current time, so the timer starts with 42 minutes whenever
        // the sheet is shown.
        m_timer.PlayTimer(TimeTickTypes.Seconds, TimeManager.Instance.GetCurrentTime(true).AddMinutes(42), null, null);
        m_stars.Set(3);
        KuiUtil.setDotTextLimitPixel(m_cut, "The long way round the southern pass");
        // Both labels get 75.25, once with a second argument below it and once with one above it.
        m_calm.SetTime(75.25f, 60);
        m_watch.SetTime(75.25f, 80);
    }
}
