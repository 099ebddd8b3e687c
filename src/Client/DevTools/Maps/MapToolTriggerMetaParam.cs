/*
 * Moves a trigger's settings between the fields of this component, its node in the scene and a row
 * of type trigger_data. LoadMeta fills the fields and places the node; SaveMeta goes the other
 * way, but takes name, position and yaw from the node. Sizes, radii and the angle are cut to whole
 * numbers in both directions, so fractions set in the tool don't survive a save. Clone fills the
 * fields from another trigger without a row.
 */
using Ardo.Schema;
using trigger_meta;

namespace Ardo.DevTools;

/// <summary>A trigger in the map tool: an area in which something happens to players who enter it.</summary>
public sealed class MapToolTriggerMetaParam : MapToolBaseMetaParam
{
    public Color select_color = new(0, 1, 0, 0.5f), select_wire_color = new(0, 1, 1, 0.5f);
    public Color default_color = new(0, 0, 0, 0.5f), default_wire_color = new(0.99f, 0.81f, 0.1f, 0.5f);

    public string m_metaNote = "", m_cutScene = "";
    public int m_useCount, m_spawnerMetaId1, m_spawnerMetaId2, m_spawnerMetaId3, m_questMetaId1, m_questMetaId2, m_questMetaId3;
    public int m_checkQuestMetaId, m_activeIn, m_activeOn, m_activeOut;
    /// <summary>
    /// Goes to Cx, Cy and Cz of the row. The drawn mark doesn't show it, since that depends on
    /// m_radius alone.
    /// </summary>
    public Vector3 m_vSize = Vector3.One;

    /// <summary>The trigger's radius in metres, and how many metres beyond that radius a player counts as having left the trigger.</summary>
    public float m_radius = 1, m_outRadius = 1;

    /// <summary>
    /// Yaw in degrees. LoadMeta turns the node by it and SaveMeta refreshes it from the node, so a
    /// value set here without turning the node is replaced on saving.
    /// </summary>
    public float m_angle;
    public bool m_useInitialize = true, m_checkDirection;

    public Vector3 Size => m_vSize;

    public float Radius => m_radius;

    /// <summary>
    /// Unused slots hold 0, so an id of 0 matches as soon as one slot is free.
    /// </summary>
    public bool IsChildSpawner(int id) => id == m_spawnerMetaId1 || id == m_spawnerMetaId2 || id == m_spawnerMetaId3;

    public bool IsChildQuest(int id) => id == m_questMetaId1 || id == m_questMetaId2 || id == m_questMetaId3;

    /// <summary>
    /// Draws the radius with its fraction: 2.9 is shown as 2.9 but saved as 2.
    /// </summary>
    public override void DrawGizmos() =>
        Mark(m_radius, isSelectedByMapTool ? select_color : default_color, isSelectedByMapTool ? select_wire_color : default_wire_color);

    public override bool SaveMeta(Record? row)
    {
        // A null row fails this test as well, and nothing has been written by then.
        if (row is not trigger_data data) return false;
        (data.Meta_id, data.Zone_meta_id, data.Meta_name, data.Meta_note) = (m_metaId, m_zoneMetaId, Node.Name, m_metaNote);
        (data.Cut_scene, data.Use_count) = (m_cutScene, m_useCount);
        (data.X, data.Y, data.Z) = (Round(Node.Position.X), Round(Node.Position.Y), Round(Node.Position.Z));
        (data.Cx, data.Cy, data.Cz) = (MathF.Floor(m_vSize.X), MathF.Floor(m_vSize.Y), MathF.Floor(m_vSize.Z));
        data.Radius = MathF.Floor(m_radius);
        // The row holds the outer radius measured from the centre, the field only the margin.
        // Radius 3.7 with margin 1.5 is saved as 3 and 3 + 1 = 4, which LoadMeta turns back into 3
        // and 1.
        data.Out_radius = data.Radius + MathF.Floor(m_outRadius);
        // Brings a negative yaw into the range from 0 to 360: -90 becomes 270.
        float yaw = (Node.Angles.Y + 360) % 360;
        // Ignores tiny deviations because the next step rounds down. If m_angle is 90 and the node
        // reports 89.995, 90 is kept and saved; without the tolerance the trigger would lose a
        // degree.
        if (MathF.Abs(yaw - m_angle) > 0.01f) m_angle = yaw;
        data.Angle = MathF.Floor(m_angle);
        (data.Spawner_meta_id1, data.Spawner_meta_id2, data.Spawner_meta_id3) = (m_spawnerMetaId1, m_spawnerMetaId2, m_spawnerMetaId3);
        (data.Quest_meta_id1, data.Quest_meta_id2, data.Quest_meta_id3) = (m_questMetaId1, m_questMetaId2, m_questMetaId3);
        (data.Use_zone_initialize, data.Check_quest_meta_id, data.Check_direction) = (m_useInitialize, m_checkQuestMetaId, m_checkDirection);
        (data.Active_in, data.Active_on, data.Active_out) = (m_activeIn, m_activeOn, m_activeOut);
        return true;
    }

    public override bool LoadMeta(Record? row)
    {
        if (row is not trigger_data data) return false;
        Node.Position = new((float)data.X, (float)data.Y, (float)data.Z);
        (m_metaId, m_zoneMetaId, m_metaNote) = (data.Meta_id, data.Zone_meta_id, data.Meta_note ?? "");
        Name(data.Meta_name);
        (m_cutScene, m_useCount) = (data.Cut_scene ?? "", data.Use_count);
        m_vSize = new((float)Math.Floor(data.Cx), (float)Math.Floor(data.Cy), (float)Math.Floor(data.Cz));
        m_radius = (float)Math.Floor(data.Radius);
        // Needs m_radius from the row, so it must follow the line above. A row with radius 5 and
        // outer radius 3 gives a margin of 0 instead of -2.
        m_outRadius = Math.Max(0, (float)Math.Floor(data.Out_radius) - m_radius);
        m_angle = (float)Math.Floor(data.Angle);
        // Sets pitch and roll to 0, as the row stores only the yaw.
        Node.Angles = new(0, m_angle, 0);
        (m_spawnerMetaId1, m_spawnerMetaId2, m_spawnerMetaId3) = (data.Spawner_meta_id1, data.Spawner_meta_id2, data.Spawner_meta_id3);
        (m_questMetaId1, m_questMetaId2, m_questMetaId3) = (data.Quest_meta_id1, data.Quest_meta_id2, data.Quest_meta_id3);
        (m_useInitialize, m_checkQuestMetaId, m_checkDirection) = (data.Use_zone_initialize, data.Check_quest_meta_id, data.Check_direction);
        (m_activeIn, m_activeOn, m_activeOut) = (data.Active_in, data.Active_on, data.Active_out);
        return true;
    }

    /// <summary>Copies everything except for the spawners, which stay with the original trigger.</summary>
    public override bool Clone(MapToolBaseMetaParam other)
    {
        // Leaves m_metaId, m_zoneMetaId and the node's position and angles untouched.
        if (other is not MapToolTriggerMetaParam from) return false;
        Name("");
        (m_metaNote, m_cutScene, m_useCount, m_vSize) = (from.m_metaNote, from.m_cutScene, from.m_useCount, from.m_vSize);
        (m_radius, m_outRadius, m_angle) = (from.m_radius, from.m_outRadius, from.m_angle);
        (m_spawnerMetaId1, m_spawnerMetaId2, m_spawnerMetaId3) = (0, 0, 0);
        (m_questMetaId1, m_questMetaId2, m_questMetaId3) = (from.m_questMetaId1, from.m_questMetaId2, from.m_questMetaId3);
        (m_useInitialize, m_checkQuestMetaId, m_checkDirection) = (from.m_useInitialize, from.m_checkQuestMetaId, from.m_checkDirection);
        (m_activeIn, m_activeOn, m_activeOut) = (from.m_activeIn, from.m_activeOn, from.m_activeOut);
        return true;
    }
}
