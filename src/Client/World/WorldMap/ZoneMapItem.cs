namespace Ardo.World;

/// <summary>A zone on the picture of its world.</summary>
public sealed class ZoneMapItem : Component
{
    public Button m_btnZone = null!;
    public Sprite m_sprEmblem = null!;
    public Label m_lbName = null!;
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
}
