/*
 * Turns a byte count or a finished fraction into the bar's fill and texts. Initialize sets the
 * total that SetFileProgress divides by; a total of zero means that there are no files to measure,
 * and hides the megabyte text. Both ways end in SetProgressBar, which can also be called directly.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>How far something has come: in megabytes while files are fetched, else in percent with a word on what is being done.</summary>
public sealed class LoadingBar : Component
{
    ProgressBar _loadingImage = null!;
    Text? _loadingPercentageText, _fileProgressText, _altText;
    string _percentFormat = "{0}%", _fileProgressFormat = "{0}/{1} MB";
    long _currentFileSize, _totalFileSize;
    string _totalFileSizeFormatted = "";

    public void Initialize(long totalFileSizeToDownload)
    {
        (_currentFileSize, _totalFileSize) = (0, totalFileSizeToDownload);
        _totalFileSizeFormatted = FormattingUtilities.BytesToMegabytes(_totalFileSize);
        SetFileProgress(0);
    }

    public void SetFileProgressEmpty() => SetFileProgress(0);
    public void SetFileProgressFull() => SetFileProgress(_totalFileSize == 0 ? 1 : _totalFileSize);

    public void SetFileProgress(long currentFileSizeDownloaded)
    {
        _currentFileSize = currentFileSizeDownloaded;
        // With a total of 200, a count of 50 gives 0.25. Without a total the count itself is the
        // fraction, which is why SetFileProgressFull passes 1.
        SetProgressBar(_totalFileSize == 0 ? _currentFileSize : (float)_currentFileSize / _totalFileSize);
        _fileProgressText?.sceneObject.SetActive(_totalFileSize != 0);
        _fileProgressText?.text = Format(_fileProgressFormat,
            FormattingUtilities.BytesToMegabytes(_currentFileSize), _totalFileSizeFormatted);
    }

    public void SetProgressBar(float fraction, string progressText = "")
    {
        _loadingImage.progress = fraction;
        // The limits apply to the text alone: a fraction of 1.2 reads 100%, while the bar receives
        // 1.2.
        _loadingPercentageText?.text = Format(_percentFormat, (int)MathF.Round(Math.Clamp(fraction * 100, 0, 100)));
        _altText?.text = progressText;
    }

    static string Format(string format, params object[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}
