using Ardo.Data;

namespace Ardo.World;

/// <summary>A zone on the map of its world.</summary>
public sealed class ZoneMapItem : Component
{
    const int FROM_LEVEL = 53300, CLOSED = 23356;

    static readonly Color s_Open = new(1, 0.953f, 0.839f), s_Closed = new(1, 0.478f, 0.369f);

    public Button m_btnZone = null!;
    public Sprite m_sprEmblem = null!;
    public Label m_lbName = null!;

    /// <summary>Shows the zone's minimum level, or that the zone is still closed.</summary>
    public Label m_lbLimit = null!;

    public Node m_objSelected = null!, m_Player = null!;

    public int zoneMetaId { get; private set; }

    public void Initialize(Action<int> onSelectZone, int nZoneMetaId, string strName, bool bTown)
    {
        zoneMetaId = nZoneMetaId;
        m_lbName.Text = strName;
        m_sprEmblem.SpriteName = bTown ? "sign_town" : "sign_wild";
        m_btnZone.SpriteName = bTown ? "disc_ember" : "disc_moss";
        m_btnZone.Clicked.Add(() => onSelectZone(nZoneMetaId));
    }

    public void SetLimit(bool isOpen, int nLevel)
    {
        m_lbLimit.Active = !isOpen || nLevel > 0;
        m_lbLimit.Text = isOpen ? $"{LocalizeText.Translation(FROM_LEVEL)}{nLevel}" : LocalizeText.Translation(CLOSED);
        m_lbLimit.Color = isOpen ? s_Open : s_Closed;
    }
}
