/*
 * Makes four copies of each unit and fixes each copy to one level of detail. Version 0 keeps the
 * mesh it has, and the others take one from LodMeshes.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Units and objects in all their levels of detail, side by side.</summary>
public sealed class Versions : FigureScene
{
    const int MOST = 4;

    static readonly string[] s_units = ["animal/goose/goose_ingame", "monster/stalker/stalker_ingame", "npc/lisbet/lisbet_ingame", "monster/boar/boar_ingame"];

    protected override void Fill(Node world)
    {
        Place("field01", world);
        Look(world, new(0, 3, -36), new(0, 1, -21), 46);
        for (int i = 0; i < s_units.Length * MOST; i++)
        {
            (int kind, int version) = (i / MOST, i % MOST);
            Node unit = Unit(s_units[kind], world, new((kind - 1.5f) * 4.6f + (version - 1.5f) * 1.1f, -.6f, -24 + version), 20, "idle01");
            foreach (MeshRenderer part in unit.GetAll<MeshRenderer>(below: true))
            {
                if (part.LodMeshes.Count == 0) continue;
                // Version 1 takes entry 0. A part with too few meshes repeats its last one:
                // version 3 with two meshes gives entry 1. An empty list would give -1, hence the
                // check above.
                if (version > 0) part.Mesh = part.LodMeshes[Math.Min(version, part.LodMeshes.Count) - 1];
                // Emptied only after the mesh is taken, so that no other level is left to switch
                // to.
                part.LodMeshes = [];
            }
        }
    }
}
