namespace Ardo.Builder.World;

/// <summary>A square part of a grid: its first cell, and the number of cells along each side.</summary>
public readonly record struct GridPatch(int Column, int Row, int Size);

/// <summary>
/// Divides a square grid into patches, which are as large as possible. The triangles of a patch use all points of its smaller neighbours, so that there are no
/// gaps between them.
/// </summary>
public sealed class AdaptiveGrid
{
    readonly int side; // number of points along each side
    readonly bool[] corner;
    readonly Func<GridPatch, int[], bool> isWhole;
    readonly Func<int[], bool> isUsed;

    public List<GridPatch> Patches { get; } = [];

    /// <param name="isWhole">Whether a patch with the given corners may stay undivided.</param>
    /// <param name="isUsed">Whether a patch with the given corners is part of the surface; null if all are.</param>
    public AdaptiveGrid(int cells, int largest, int margin, Func<GridPatch, int[], bool> isWhole, Func<int[], bool>? isUsed = null)
    {
        side = cells + 1;
        corner = new bool[side * side];
        (this.isWhole, this.isUsed) = (isWhole, isUsed ?? (_ => true));
        for (int row = margin; row + largest <= cells - margin; row += largest)
        {
            for (int column = margin; column + largest <= cells - margin; column += largest)
                Cut(new(column, row, largest));
        }
    }

    /// <summary>Returns the indices of a patch's four corners, in their order around the patch.</summary>
    public int[] Corners(GridPatch patch)
    {
        int first = patch.Row * side + patch.Column;
        return [first, first + patch.Size, first + patch.Size * side + patch.Size, first + patch.Size * side];
    }

    /// <summary>Returns the indices of all points on the edge of a patch that its neighbours use, in their order around the patch.</summary>
    public List<int> Around(GridPatch patch)
    {
        int[] corners = Corners(patch);
        var around = new List<int>();
        for (int k = 0; k < 4; k++)
        {
            int step = (corners[(k + 1) % 4] - corners[k]) / patch.Size;
            for (int i = 0; i < patch.Size; i++)
            {
                if (corner[corners[k] + i * step])
                    around.Add(corners[k] + i * step);
            }
        }
        return around;
    }

    /// <summary>Returns the triangles of a patch: two, or a fan around its centre if neighbours use more points than the corners.</summary>
    public IEnumerable<(int A, int B, int C)> Triangles(GridPatch patch)
    {
        var around = Around(patch);
        if (around.Count == 4)
            return (patch.Column + patch.Row) / patch.Size % 2 == 0
                ? [(around[0], around[1], around[2]), (around[0], around[2], around[3])]
                : [(around[1], around[2], around[3]), (around[1], around[3], around[0])];
        int middle = Corners(patch)[0] + patch.Size / 2 * (side + 1);
        return around.Select((point, i) => (middle, point, around[(i + 1) % around.Count]));
    }

    void Cut(GridPatch patch)
    {
        if (patch.Size > 1 && !isWhole(patch, Corners(patch)))
        {
            int half = patch.Size / 2;
            foreach (var (x, z) in new[] { (0, 0), (half, 0), (0, half), (half, half) })
                Cut(new(patch.Column + x, patch.Row + z, half));
        }
        else if (isUsed(Corners(patch)))
        {
            Patches.Add(patch);
            foreach (int c in Corners(patch))
                corner[c] = true;
        }
    }
}
