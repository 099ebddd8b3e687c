using Ardo.Data;

namespace Ardo.World;

/// <summary>A zone on the map of its world.</summary>
public sealed class ZoneMapItem : Component
{
    const int FROM_LEVEL = 53300, CLOSED = 23356, GRAND_LEVEL = 2;

    static readonly Color s_Open = new(1, 0.953f, 0.839f), s_Closed = new(1, 37 / 255f, 33 / 255f);

    public Button m_btnZone = null!;
    public Sprite m_sprEmblem = null!;
    public Label m_lbName = null!;

    /// <summary>Shows the level from which the zone is recommended, or that the zone is still closed.</summary>
    public Label m_lbLimit = null!;

    /// <summary>The marks of an ordinary territory and of a great one.</summary>
    public Node[] m_objTypes = [];

    public Node m_objSelected = null!;

    /// <summary>The portrait of the player's character, shown at the zone in which he is.</summary>
    public Sprite m_Player = null!;

    public int zoneMetaId { get; private set; }

    public void Initialize(Action<int> onSelectZone, int nZoneMetaId, string strName, bool bTown)
    {
        zoneMetaId = nZoneMetaId;
        m_lbName.Text = strName;
        m_sprEmblem.SpriteName = bTown ? "sign_town" : "sign_wild";
        m_btnZone.SpriteName = bTown ? "disc_ember" : "disc_moss";
        m_btnZone.Clicked.Add(() => onSelectZone(nZoneMetaId));
    }

    public void SetType(int nTerritoryLevel) =>
        (m_objTypes[0].Active, m_objTypes[1].Active) = (nTerritoryLevel < GRAND_LEVEL, nTerritoryLevel >= GRAND_LEVEL);

    public void SetLimit(bool isOpen, int nLevel)
    {
        m_lbLimit.Active = !isOpen || nLevel > 0;
        m_lbLimit.Text = isOpen ? $"{LocalizeText.Translation(FROM_LEVEL)}{nLevel}" : LocalizeText.Translation(CLOSED);
        m_lbLimit.Color = isOpen ? s_Open : s_Closed;
    }
}
