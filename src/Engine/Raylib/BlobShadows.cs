namespace Ardo.Engine;

/// <summary>Draws simple round shadows below characters, up to 64 in one draw call.</summary>
sealed class BlobShadows
{
    const int Most = 64;
    const int Corners = 12;

    static readonly Mesh s_mesh = new(Make, Most * Corners) { Name = "round shadows" };

    readonly Vector4[] m_places = new Vector4[Most * 3];

    /// <param name="share">Radius of the shadow for a character of height 1.</param>
    public void Draw(GpuProgram program, List<Vector3> feet, List<float> heights, float share, SceneDrawer scene) =>
        Draw(program, feet, heights, new(share, 0, 0), new(0, 0, share), default, scene);

    /// <summary>Draws oval shadows with an offset from the feet. All lengths are for a character of height 1.</summary>
    public void Draw(GpuProgram program, List<Vector3> feet, List<float> heights, Vector3 along, Vector3 across, Vector3 off, SceneDrawer scene)
    {
        for (int first = 0; first < feet.Count; first += Most)
        {
            Array.Clear(m_places); // Unused entries get the size 0, so nothing is drawn for them.
            for (int i = 0; i < Math.Min(Most, feet.Count - first); i++)
            {
                float height = heights[first + i];
                var place = feet[first + i] + off * height;
                m_places[i * 3] = new Vector4(along.X * height, 0, across.X * height, place.X);
                m_places[i * 3 + 1] = new Vector4(0, 0, 0, place.Y);
                m_places[i * 3 + 2] = new Vector4(along.Z * height, 0, across.Z * height, place.Z);
            }
            program.Set("uBones", m_places);
            scene.Copy(s_mesh).Draw();
        }
    }

    static MeshData Make()
    {
        float turn = MathF.Tau / Corners;
        return new MeshData
        {
            Vertices = [.. Enumerable.Range(0, Most * Corners).Select(i => new Vector3(MathF.Cos(i * turn), 0, MathF.Sin(i * turn)))],
            Shares = [.. Enumerable.Range(0, Most * Corners).Select(i => new BoneWeights((byte)(i / Corners), 0, 0, 255))],
            Triangles =
            [
                .. Enumerable.Range(0, Most).SelectMany(patch => Enumerable.Range(1, Corners - 2)
                    .SelectMany(i => (int[])[patch * Corners, patch * Corners + i, patch * Corners + i + 1])),
            ],
        };
    }
}
