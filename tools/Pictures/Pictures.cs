using Strivane.Stage;

// Pictures FILE FOLDER...: packs the SVG files of some folders into one file. The build runs it when one of them is newer.
// Pictures --icons FILE: packs the outlines of the icons.
// Pictures --export DRAWING FILE WIDTH: draws one SVG file into a PNG or WebP file, such as the server hands out.
if (args is ["--export", var drawing, var file, var width]) PicturePack.Export(drawing, file, int.Parse(width));
else if (args is ["--icons", var pack]) IconPack.Write(pack);
else PicturePack.Write(args[0], args[1..]);
