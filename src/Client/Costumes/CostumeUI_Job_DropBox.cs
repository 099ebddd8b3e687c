using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using character_meta;

namespace Ardo.Costumes;

/// <summary>Selects the character on which costumes are shown: the player's own, or another class and sex.</summary>
public sealed class CostumeUI_Job_DropBox : Component
{
    public Label m_labelName = null!;
    public Sprite m_spriteMale = null!, m_spriteFemale = null!;

    /// <summary>The list of classes; visible only while it is open.</summary>
    public Node m_scrollView = null!;

    public RowPool<character_data> m_grid = null!;

    /// <summary>Called when another character is selected.</summary>
    public Action? Changed { get; set; }

    /// <summary>Id of the selected character.</summary>
    public int Character { get; private set; }

    static IEnumerable<character_data> Open => MetaTable.Instance.All<character_data>().Where(GameDataFunc.IsOpenCharacter);

    character_data? Row => MetaTable.Instance.Get<character_data>(Character);

    /// <summary>Selects the player's own character.</summary>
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
        m_labelName.Text = GameDataFunc.GetCharacterName(Row);
        m_spriteMale.SpriteName = Row?.Sex == sex_e.male ? "btn_men_on" : "btn_men_off";
        m_spriteFemale.SpriteName = Row?.Sex == sex_e.female ? "btn_women_on" : "btn_women_off";
        m_grid.Choose(row => row.JobType == Row?.JobType);
    }

    /// <summary>Selects a character by class and sex. Does nothing if there is none.</summary>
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
