namespace Studio.Shapes;

/// <summary>Sizes along a line, smooth between the rows of a table: the first number of a row says where, the others what.</summary>
public sealed class Profile
{
    readonly float[][] rows, slopes;

    public Profile(params float[][] table)
    {
        rows = [.. table.OrderBy(row => row[0])];
        slopes = [.. rows.Select(row => new float[row.Length])];
        for (var i = 1; i < rows.Length - 1; i++)
            for (var c = 1; c < rows[i].Length; c++)
            {
                var before = (rows[i][c] - rows[i - 1][c]) / (rows[i][0] - rows[i - 1][0]);
                var after = (rows[i + 1][c] - rows[i][c]) / (rows[i + 1][0] - rows[i][0]);
                // Flat at a widest or narrowest row, so that nothing swings beyond the table.
                if (before * after > 0) slopes[i][c] = 2 * before * after / (before + after);
            }
        for (var c = 1; c < rows[0].Length; c++)
        {
            slopes[0][c] = (rows[1][c] - rows[0][c]) / (rows[1][0] - rows[0][0]);
            slopes[^1][c] = (rows[^1][c] - rows[^2][c]) / (rows[^1][0] - rows[^2][0]);
        }
    }

    public float First => rows[0][0];
    public float Last => rows[^1][0];

    /// <summary>Beyond the ends the last row holds.</summary>
    public float this[float at, int column = 1]
    {
        get
        {
            if (at <= rows[0][0]) return rows[0][column];
            if (at >= rows[^1][0]) return rows[^1][column];
            var i = 1;
            while (rows[i][0] < at) i++;
            var width = rows[i][0] - rows[i - 1][0];
            var t = (at - rows[i - 1][0]) / width;
            float a = rows[i - 1][column], b = rows[i][column];
            return a + t * t * (3 - 2 * t) * (b - a) + width * t * (1 - t) * ((1 - t) * slopes[i - 1][column] - t * slopes[i][column]);
        }
    }
}
