using Ardo.Combat;
using Ardo.Data;
using Ardo.People;
using Ardo.World;

namespace Ardo.Social;

/// <summary>One of several players who stand at the tapped place.</summary>
public sealed class UserChoiceMultiButton : Component
{
    public Button m_btnUser = null!;
    public Sprite m_sprPortrait = null!;
    public Label m_lbName = null!;
    public Label m_lbLevel = null!;

    int m_nInstantId;
    Action? m_onClick;

    public void Initialize(Action onClick)
    {
        m_onClick = onClick;
    }

    /// <summary>Sets the player; the button is hidden if he has left.</summary>
    public void Set(int nInstantId)
    {
        m_nInstantId = nInstantId;
        UnitData? unit = UnitManager.Instance?.GetUnit(nInstantId)?.p_UnitData;
        Node.Active = unit is not null;
        if (unit is null) return;
        m_lbName.Text = Label.Escape(unit.UnitName);
        m_lbLevel.Text = $"Lv. {unit.Level}";
        m_sprPortrait.SpriteName = CharacterThumbnails.OfUnit(unit.UnitMetaData);
    }

    /// <summary>
    /// Opens the menu for the player. In a dungeon that works only for dead players, since all that the player can do there is to revive them.
    /// </summary>
    [Bound]
    void OnClickAction()
    {
        bool dead = UnitManager.Instance?.GetUnit(m_nInstantId)?.p_UnitState.IsDead() == true;
        if (!dead && DataManager.Instance.Access<Data.World>().IsDungeon) return;
        m_onClick?.Invoke();
        PlayerTap.SetNextPopup(m_nInstantId);
    }
}
