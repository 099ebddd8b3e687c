using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using character_meta;

namespace Ardo.Costumes;

/// <summary>Who tries the clothes on: the player's own character, or another class and sex.</summary>
public sealed class CostumeUI_Job_DropBox : Component
{
    public Label m_labelName = null!;
    public Sprite m_spriteMale = null!, m_spriteFemale = null!;

    /// <summary>The classes, while the box is open.</summary>
    public Node m_scrollView = null!;

    public RowPool<character_data> m_grid = null!;

    /// <summary>Somebody else stands there.</summary>
    public Action? Changed { get; set; }

    /// <summary>The row of the character table.</summary>
    public int Character { get; private set; }

    static IEnumerable<character_data> Open => MetaTable.Instance.All<character_data>().Where(GameDataFunc.IsOpenCharacter);

    character_data? Row => MetaTable.Instance.Get<character_data>(Character);

    /// <summary>The player's own character again.</summary>
    public void Reset()
    {
        Character = CostumeStage.Own;
        m_grid.Fill(Open.DistinctBy(row => row.JobType));
        Refresh();
    }

    protected override void OnCreated() => m_grid.Chosen.Add(row => Select(row.JobType, Row?.Sex ?? row.Sex));

    void Refresh()
    {
        m_scrollView.Active = false;
        m_labelName.Text = Row?.Meta_name ?? "";
        m_spriteMale.SpriteName = Row?.Sex == sex_e.male ? "btn_men_on" : "btn_men_off";
        m_spriteFemale.SpriteName = Row?.Sex == sex_e.female ? "btn_women_on" : "btn_women_off";
        m_grid.Choose(row => row.JobType == Row?.JobType);
    }

    /// <summary>Without such a character everything stays.</summary>
    void Select(JobType_e job, sex_e sex)
    {
        if (Open.LastOrDefault(row => row.JobType == job && row.Sex == sex) is { } row && row.Meta_id != Character)
        {
            Character = row.Meta_id;
            Refresh();
            Changed?.Invoke();
        }
        m_scrollView.Active = false;
    }

    [Bound]
    void OnClickJobListOpen() => m_scrollView.Active = !m_scrollView.Active;

    [Bound]
    void OnClickMale() => Select(Row?.JobType ?? 0, sex_e.male);

    [Bound]
    void OnClickFemale() => Select(Row?.JobType ?? 0, sex_e.female);
}
