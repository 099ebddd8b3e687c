namespace Ardo.Builder.World;

/// <summary>Base of the bosses whose mesh is built in several steps, each for a part of the body.</summary>
public abstract class BossBody(CreatureRig creature)
{
    protected readonly MeshBuilder mesh = new();

    protected int Bone(string name) => creature.Bone(name);

    /// <summary>Returns the weights of vertices that move only with this bone.</summary>
    protected BoneWeights To(string bone) => BoneWeights.To(Bone(bone));

    /// <summary>Adds a sphere of few triangles with its pole towards +z. "place" and "color" map each direction to a position and a colour.</summary>
    protected void Round(int around, int rows, Func<Vector3, Vector3> place, Func<Vector3, Vector3> color)
    {
        Vector3 Point(int row, int i)
        {
            float down = row * MathF.PI / rows, turn = i * MathF.Tau / around;
            return new(MathF.Sin(down) * MathF.Cos(turn), MathF.Sin(down) * MathF.Sin(turn), MathF.Cos(down));
        }
        void Add(Vector3 a, Vector3 b, Vector3 c) => mesh.Triangle(place(a), place(b), place(c), color(a), color(b), color(c));
        int part = mesh.VertexCount;
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < around; i++)
            {
                var (a, b, c, d) = (Point(row, i), Point(row, i + 1), Point(row + 1, i + 1), Point(row + 1, i));
                if (row > 0)
                    Add(a, c, b);
                if (row < rows - 1)
                    Add(a, d, c);
            }
        }
        var middle = Vector3.Transform(place(Vector3.Zero), mesh.Transform);
        mesh.FaceTowards(part, p => p - middle);
    }

    /// <summary>Colours whole triangles by their centres, so that colours don't blend into each other.</summary>
    protected void PaintFaces(int part, Func<Vector3, Vector3, Vector3> paint)
    {
        for (int i = part; i < mesh.Vertices.Count; i += 3)
        {
            var middle = (mesh.Vertices[i].Position + mesh.Vertices[i + 1].Position + mesh.Vertices[i + 2].Position) / 3;
            for (int k = i; k < i + 3; k++)
                mesh.Vertices[k] = mesh.Vertices[k] with { Color = paint(middle, mesh.Vertices[k].Color) };
        }
    }
}
